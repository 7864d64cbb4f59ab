/*
 * Draws a round place badge whose colours depend on the rank; Build leaves picture and text empty
 * until SetRank fills both.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.MatchPlay;

/// <summary>The place badge on a pin's corner.</summary>
public sealed class UIPlayerPinRank : Component
{
    /// <summary>The first three places, then all others.</summary>
    static readonly (SKColor Face, SKColor Ink)[] styles =
    [
        (Palette.Yellow.Neutral, SKColors.Black),
        (Palette.Grey.Lighter, SKColors.Black),
        (Palette.Red.Lighter, SKColors.Black),
        (Palette.Blue.Darker, SKColors.White),
    ];

    public Image image = null!;
    public LocalizedRichText rankText = null!;

    public static UIPlayerPinRank Build(Node parent, float x, float y, float size)
    {
        var image = parent.Picture(null, x, y, size, "Rank");
        // The font follows the badge: size 48 gives about 31.7.
        var text = image.Node.Fill(5, 0, 5, 0, "Text").Write("", Styles.Heading.Sized(size * 0.66f).Centred());
        return image.Node.Add<UIPlayerPinRank>(badge => (badge.image, badge.rankText) = (image, text));
    }

    public void SetRank(uint rank)
    {
        // Ranks 1 to 3 take the first three styles and higher ones share the last, so rank 7 uses
        // index 3 but still reads "7". The lower bound keeps 0 from wrapping below the array's
        // start.
        var (face, ink) = styles[Math.Clamp(rank, 1, (uint)styles.Length) - 1];
        image.Sprite = new Badge(face) { Ring = new(3, ink) };
        rankText.Text = rank.ToString(CultureInfo.CurrentCulture);
        rankText.GetTMP().Color = ink;
    }
}

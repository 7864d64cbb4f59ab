/*
 * Draws a bar split between two teams, with arrows and a yards label at each end. Build creates
 * the picture and its children once, with an even split and the player's team on the left. Show
 * then replaces the bar's sprite and recolours the label shadows, but leaves the label texts,
 * which start empty, as they are.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Home;

/// <summary>The bar below the scoreboard that shows each team's share of a play's yards.</summary>
public sealed class PlayShare : Component
{
    const float Width = 1016;
    const float Height = 62;

    static readonly SKColor ownShadow = SKColor.Parse("#80041A4A"), otherShadow = SKColor.Parse("#804A0912");

    public Image bar = null!;

    /// <summary>The arrows point in each team's direction of attack.</summary>
    public Image leftArrows = null!;
    public Image rightArrows = null!;
    public LocalizedRichText leftYards = null!;
    public LocalizedRichText rightYards = null!;

    public static PlayShare Build(Node parent, float x, float y)
    {
        var bar = parent.Picture(new ShareBar(0.5f), x, y, Width, Height, "Share");
        var node = bar.Node;
        RightToLeftMirror.Exclude(node);
        return node.Add<PlayShare>(share =>
        {
            share.bar = bar;
            share.leftArrows = node.Icon("progression", Palette.Chalk, 22, 14, 34);
            share.leftYards = node.Label("", Styles.Heading.Sized(46), 65, 8, 300).Shadow(ownShadow);
            // Mirrors the left arrows: x is 1016 - 56 = 960, and 34 of width leaves the same 22 to
            // the edge.
            share.rightArrows = node.Picture(new Icon("progression", SKColors.White) { Turned = 180 }, Width - 56, 14, 34, "Icon");
            share.rightArrows.Color = Palette.Chalk;
            share.rightYards = node.Label("", Styles.Heading.Sized(46).AtRight(), Width - 365, 8, 300).Shadow(otherShadow);
        });
    }

    /// <summary>The player's team is blue on either side.</summary>
    public void Show(float share, bool isOwnAtRight)
    {
        bar.Sprite = new ShareBar(share) { OwnAtRight = isOwnAtRight };
        // A shadow belongs to a team and not to a side, so both are set again on each call.
        leftYards.GetTMP().ShadowColor = isOwnAtRight ? otherShadow : ownShadow;
        rightYards.GetTMP().ShadowColor = isOwnAtRight ? ownShadow : otherShadow;
    }
}

using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The background of an offer popup: a stadium under a custom sky, with a burst of light behind the items.</summary>
public sealed record OfferPanel(Ramp Sky) : Picture
{
    /// <summary>The centre of the burst, as a fraction of the height.</summary>
    public const float BurstLevel = .57f;

    static readonly SKColor gold = Palette.Rgb(0xFFC94A), night = Palette.Rgb(0x140B2A);

    /// <summary>Goes inside the border, above the rays, which are a separate picture so that they can turn.</summary>
    public static readonly Plate Shade = new(new Ramp(night.Fade(0), night.Fade(0), .55f, night.Fade(.94f)), 42);

    public override Margins Bleed => new PopupPanel().Bleed;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        new PopupPanel().Draw(canvas, size);
        using var panel = Recipes.Shape(SKRect.Create(size), 48);
        canvas.Save();
        canvas.ClipPath(panel, antialias: true);
        new Stadium(size.Height * .515f)
        {
            Sky = Sky, Seats = Palette.Mix(Sky.Middle, Sky.Bottom, .2f), Lamps = new(100, size.Height * .217f), Uprights = false
        }.Draw(canvas, size);
        var burst = new SKPoint(size.Width / 2, size.Height * BurstLevel);
        canvas.Light(burst, 700, Palette.Rgb(0xFFE9A3).Fade(.45f), gold.Fade(.2f), gold.Fade(0));
        canvas.Restore();
        canvas.Border(panel, 6, gold);
    }
}

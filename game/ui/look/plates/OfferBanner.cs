using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The background of an offer's banner: its sky, with a burst of light behind the goods at the left end.</summary>
public sealed record OfferBanner(Ramp Sky) : Picture
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var panel = Recipes.Shape(SKRect.Create(size), 36);
        // The horizon's full brightness would be too light behind text.
        canvas.Fill(panel, Sky with { Bottom = Palette.Mix(Sky.Middle, Sky.Bottom, .35f) });
        canvas.Save();
        canvas.ClipPath(panel, antialias: true);
        canvas.Translate(104 - 360, size.Height / 2 - 360);
        new Rays(Sky.Bottom) { Count = 20 }.Draw(canvas, new(720, 720));
        canvas.Restore();
        canvas.Border(panel, 4, Palette.Rgb(0xFFC94A));
    }
}

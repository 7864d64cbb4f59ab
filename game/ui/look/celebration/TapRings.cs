using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Two chalk rings and a warm glow that highlight a raised button. Use the button's rectangle.</summary>
public sealed record TapRings(float Corner) : Picture
{
    public override Margins Bleed => new(150);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var at = SKRect.Create(size);
        using var lit = Recipes.Shape(SKRect.Inflate(at, 30, 30), Corner + 30);
        canvas.Drop(lit, new(0, 38, Palette.Rgb(0xFFC98A).Fade(.45f)));
        Ring(canvas, at, 17, 6, .75f);
        Ring(canvas, at, 34, 5, .28f);
    }

    void Ring(SKCanvas canvas, SKRect at, float outside, float width, float opacity)
    {
        using var ring = Recipes.Shape(SKRect.Inflate(at, outside, outside), Corner + outside);
        canvas.Stroke(ring, width, Palette.Chalk.Fade(opacity));
    }
}

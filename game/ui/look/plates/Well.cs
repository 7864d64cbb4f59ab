using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A recessed rectangle, for bars, input fields, tab strips and counters.</summary>
public sealed record Well(Corners Corners) : Picture
{
    /// <summary>The colour to use on the header, which is itself as dark as a normal well.</summary>
    public static readonly SKColor OnHeader = Palette.Rgb(0x05222B);

    public SKColor Colour { get; init; } = Palette.Well;

    /// <summary>Drawn around an input field that has focus or a validation error.</summary>
    public Line Outline { get; init; }

    public override Margins Bleed => new(Outline.Width);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var at = SKRect.Create(size);
        using var shape = Recipes.Shape(at, Fit(size));
        if (Outline.Width > 0)
        {
            using var around = Recipes.Shape(SKRect.Inflate(at, Outline.Width, Outline.Width), Fit(size).Grow(Outline.Width));
            canvas.Fill(around, Outline.Colour);
        }
        canvas.Fill(shape, Colour);
        canvas.InnerShadow(shape, new(5, 4, Palette.Rgb(0x020E12).Fade(.6f)));
        canvas.EdgeLine(shape, -2, SKColors.White.Fade(.08f));
    }

    /// <summary>A radius of more than half the height means fully round ends.</summary>
    Corners Fit(SKSize size) => Corners.TopLeft * 2 > size.Height ? size.Height / 2 : Corners;
}

using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A rectangle sunk into what it lies on: bars, inputs, tab strips, counters.</summary>
public sealed record Well(Corners Corners) : Picture
{
    /// <summary>On the header, which is as dark as a well elsewhere.</summary>
    public static readonly SKColor OnHeader = Palette.Rgb(0x05222B);

    public SKColor Colour { get; init; } = Palette.Well;

    /// <summary>Drawn around it while somebody types into it, or has made a mistake.</summary>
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

using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A line of one colour along an edge. One without width is not drawn.</summary>
public readonly record struct Line(float Width, SKColor Colour)
{
    public static Line White(float width, float opacity) => new(width, SKColors.White.Fade(opacity));
}

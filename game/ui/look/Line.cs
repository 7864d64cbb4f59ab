using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A single-colour line along an edge. It is not drawn if its width is 0.</summary>
public readonly record struct Line(float Width, SKColor Colour)
{
    public static Line White(float width, float opacity) => new(width, SKColors.White.Fade(opacity));
}

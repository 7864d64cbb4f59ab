using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A blurred copy of a shape, offset down by <paramref name="Y"/>. A glow is a light-coloured shadow with no offset.</summary>
public readonly record struct Shadow(float Y, float Sigma, SKColor Colour)
{
    public Shadow(float y, float sigma, float opacity) : this(y, sigma, Palette.Shadow.Fade(opacity))
    {
    }

    /// <summary>The distance beyond which the blur is invisible.</summary>
    public float Reach => Colour.Alpha == 0 ? 0 : Sigma * 3;
}

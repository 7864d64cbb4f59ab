using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A soft copy of a shape, lower by <paramref name="Y"/>. A glow is a shadow of light that stays in place.</summary>
public readonly record struct Shadow(float Y, float Sigma, SKColor Colour)
{
    public Shadow(float y, float sigma, float opacity) : this(y, sigma, Palette.Shadow.Fade(opacity))
    {
    }

    /// <summary>How far it reaches; beyond this nobody sees it.</summary>
    public float Reach => Colour.Alpha == 0 ? 0 : Sigma * 3;
}

using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A vertical three-stop gradient, with the middle stop at the fraction <paramref name="At"/> of the height.</summary>
public readonly record struct Ramp(SKColor Top, SKColor Middle, float At, SKColor Bottom)
{
    public Ramp(SKColor top, SKColor bottom) : this(top, top, 0, bottom)
    {
    }

    public static implicit operator Ramp(SKColor colour) => new(colour, colour);

    public SKShader Shader(SKPoint from, SKPoint to) =>
        SKShader.CreateLinearGradient(from, to, [Top, Middle, Bottom], [0, At, 1], SKShaderTileMode.Clamp);

    public SKShader Shader(SKRect over) => Shader(new(over.Left, over.Top), new(over.Left, over.Bottom));
}

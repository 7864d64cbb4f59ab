using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The shade at the edge of a list that has more rows. It fades out sideways too, so that it has no visible ends in a wide window.</summary>
public sealed record EdgeShade(bool IsAtTop) : Picture
{
    const float taper = 72;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        SKColor shade = Palette.Night.Fade(0.6f), clear = shade.WithAlpha(0);
        var end = Math.Min(0.5f, taper / size.Width);
        using var down = SKShader.CreateLinearGradient(default, new(0, size.Height), IsAtTop ? [shade, clear] : [clear, shade], SKShaderTileMode.Clamp);
        using var across = SKShader.CreateLinearGradient(
            default, new(size.Width, 0), [clear, SKColors.Black, SKColors.Black, clear], [0, end, 1 - end, 1], SKShaderTileMode.Clamp);
        using var both = SKShader.CreateCompose(down, across, SKBlendMode.DstIn);
        using var paint = new SKPaint { Shader = both };
        canvas.DrawRect(SKRect.Create(size), paint);
    }
}

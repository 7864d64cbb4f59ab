using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A material that sweeps a band of light across a graphic from left to right. The caller advances its clock.</summary>
public static class LightMaterial
{
    const string Clock = "_Clock";

    internal const string Period = "_LightPeriod";

    /// <summary>The time at which the sweep starts.</summary>
    internal const string Start = "_Now";

    /// <summary>Creates a material instance for a single graphic.</summary>
    public static Material Make(float seconds)
    {
        var material = new Material { Name = "light", Draw = Draw };
        material.SetFloat(Period, seconds);
        material.SetFloat(Start, float.NegativeInfinity);
        return material;
    }

    internal static void Shine(this Material material) => material.SetFloat(Clock, Time.Now);

    static void Draw(Material material, Graphic graphic, SKCanvas canvas, SKSize size, Action look)
    {
        var (strength, start) = graphic.Mesh is { Vertices: [{ Third: var light }, ..] } && light != default
            ? (light.X, light.Y)
            : (1, material.GetFloat(Start));
        var way = (material.GetFloat(Clock) - start) / material.GetFloat(Period);
        if (strength <= 0 || way is not (> 0 and < 1))
        {
            look();
            return;
        }

        var width = size.Width * 0.3f;
        var x = way * (size.Width + 2 * width) - width;
        var bright = SKColors.White.WithAlpha((byte)(140 * Math.Min(1, strength)));
        using var shader = SKShader.CreateLinearGradient(
            new(x - width / 2, 0), new(x + width / 2, width / 3), [SKColors.Transparent, bright, SKColors.Transparent], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcATop };
        canvas.SaveLayer();
        look();
        canvas.DrawPaint(paint);
        canvas.Restore();
    }
}

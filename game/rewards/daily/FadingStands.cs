/*
 * Draws a stadium into a layer of its own, then scales that layer's alpha by a ramp from white to
 * transparent, so the drawing thins out.
 */
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Rewards;

/// <summary>The stands behind the calendar's title. They fade into the page at the bottom.</summary>
sealed record FadingStands : Picture
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var area = SKRect.Create(size);
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(area);
        // Without this layer, DstIn would also erase what the canvas already holds there.
        canvas.SaveLayer(area, null);
        new Stadium(size.Height - 40) { Lamps = new(56, 228), Uprights = false, Turf = Stadium.NightSky.Bottom }.Draw(canvas, size);
        using var fade = new Ramp(SKColors.White, SKColors.White.Fade(0.7f), 0.6f, SKColors.Transparent).Shader(area);
        using var mask = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(area, mask);
    }
}

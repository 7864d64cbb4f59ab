/*
 * Draws a single frame of the burst for the given Open. Draw moves the origin to the centre and
 * scales by width to a 280-unit design, and DrawRing then works in those units for the outer and
 * inner ring.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Two rings of streaks in two colours. <paramref name="Open"/> goes from 0 to 1 as it bursts.</summary>
public sealed record Firework(SKColor First, SKColor Second, float Open = 1) : Picture
{
    /// <summary>
    /// Keep this even, or two streaks of the same colour would meet where the ring closes.
    /// </summary>
    const int streaks = 18;

    public override bool Keep => false;
    public override SKSize OwnSize => new(280, 280);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.Scale(size.Width / 280);
        DrawRing(canvas, 130 * Open, 4.6f, 0);
        // Half a step is 10 degrees, which places the inner streaks between the outer ones.
        DrawRing(canvas, 80 * Open, 3, .5f);
        canvas.Restore();
    }

    void DrawRing(SKCanvas canvas, float radius, float width, float shift)
    {
        // At Open = 0 this also leaves out the dots at the tips.
        if (radius < 1)
            return;
        for (var i = 0; i < streaks; i++)
        {
            var colour = i % 2 == 0 ? First : Second;
            var angle = (i + shift) * MathF.Tau / streaks;
            var tip = new SKPoint(MathF.Cos(angle) * radius, MathF.Sin(angle) * radius);
            using var fade = SKShader.CreateLinearGradient(new(tip.X * .3f, tip.Y * .3f), tip, [colour.Fade(0), colour], SKShaderTileMode.Clamp);
            using var pen = Recipes.Pen(SKColors.White, width);
            pen.Shader = fade;
            canvas.DrawLine(new(tip.X * .3f, tip.Y * .3f), tip, pen);
            canvas.Dot(tip, width * 1.1f, colour);
        }
    }
}

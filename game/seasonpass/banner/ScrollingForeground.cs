using Gridora.Engine;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>An image whose picture moves left in an endless loop.</summary>
public sealed class ScrollingForeground : Image
{
    const float Speed = 100;

    /// <summary>Each move repaints the art below, so it does not move in every frame.</summary>
    const float Step = 4;

    float moved;

    float Shift => MathF.Floor(moved / Step) * Step;

    protected override void OnUpdate()
    {
        if (Device.ReducedMotion)
            return;
        var before = Shift;
        moved = (moved + Speed * Time.Delta) % Rect.Width;
        if (Shift != before)
            Redraw();
    }

    protected override void OnDisabled() => moved = 0;

    protected override void Paint(SKCanvas canvas, SKSize size, float alpha)
    {
        canvas.Save();
        canvas.Translate(-Shift, 0);
        base.Paint(canvas, size, alpha);
        canvas.Restore();
        canvas.Translate(size.Width - Shift, 0);
        base.Paint(canvas, size, alpha);
    }
}

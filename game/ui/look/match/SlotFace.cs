using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The face of a slot card, showing its reward. The name is a separate label below the pin.</summary>
public sealed record SlotFace(string Icon) : SlotCard
{
    const float pin = 212;

    /// <summary>False to draw only the ground, for a card whose pin is a separate image.</summary>
    public bool HasPin { get; init; } = true;

    protected override void DrawWindow(SKCanvas canvas, SKPath window, SKSize size)
    {
        GoodsPicture.DrawGround(canvas, window, PinScheme.Of(Icon));
        if (!HasPin)
            return;
        canvas.Translate((size.Width - pin) / 2, size.Height * .46f - pin / 2);
        new EnamelPin(Icon).Draw(canvas, new(pin, pin));
    }
}

using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>
/// Fades out a screen that was just closed. Screens disappear immediately so that code need not wait for them; what fades is a
/// snapshot of the last frame, drawn on top of everything and ignoring the pointer.
/// </summary>
public sealed class Afterimage : Component
{
    public RawImage picture = null!;

    float left;
    float seconds;

    /// <summary>
    /// Takes a snapshot and fades it out. A second call in the same frame does nothing, as the snapshot would be identical.
    /// </summary>
    public void FadeOut(float duration)
    {
        if (left == seconds && left > 0)
            return;
        var pixels = new SKSizeI((int)Screen.Pixels.X, (int)Screen.Pixels.Y);
        picture.Texture?.Dispose();
        picture.Texture = ScreenCopy.TakeShown(new(pixels));
        left = seconds = duration;
        Show();
    }

    protected override void OnUpdate()
    {
        if (left <= 0)
            return;
        left -= Motions.FadeStep;
        Show();
    }

    void Show()
    {
        if (left <= 0)
        {
            picture.Texture?.Dispose();
            picture.Texture = null;
        }
        picture.Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(left / seconds, 0, 1)));
    }
}

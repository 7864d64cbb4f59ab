using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>
/// Lets what has just been closed fade away. Screens are gone as soon as they are closed, so that code need not wait for
/// them; what the player still sees for a moment is a copy of the last picture, which lies above all and takes no hits.
/// </summary>
public sealed class Afterimage : Component
{
    public RawImage picture = null!;

    float left;
    float seconds;

    /// <summary>Fades the present picture away. A second call in the same frame changes nothing: the picture is the same.</summary>
    public void Leave(float duration)
    {
        if (left == seconds && left > 0)
            return;
        var pixels = new SKSizeI((int)Screen.Pixels.X, (int)Screen.Pixels.Y);
        picture.Texture?.Dispose();
        picture.Texture = ScreenCopy.TakeShown(pixels).Image;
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

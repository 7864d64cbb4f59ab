using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Scales a background to its full width, keeping its aspect ratio.</summary>
public sealed class UIBackgroundFitter : Component
{
    [Callable]
    public void Fit()
    {
        var proportions = Rect.SizeDelta.Y / Rect.SizeDelta.X;
        Rect.SizeDelta = new(Rect.Width, Rect.Width * proportions);
    }
}

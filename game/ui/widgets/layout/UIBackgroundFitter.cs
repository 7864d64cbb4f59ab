using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Gives a background its full width in its own proportions.</summary>
public sealed class UIBackgroundFitter : Component
{
    [Callable]
    public void Fit()
    {
        var proportions = Rect.SizeDelta.Y / Rect.SizeDelta.X;
        Rect.SizeDelta = new(Rect.Width, Rect.Width * proportions);
    }
}

using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Shrinks a button's content while it is pressed. Used for buttons without a plate.</summary>
public sealed class UIExtendedButtonScaleAnimation : UIExtendedButtonListener
{
    public Node? ContentRT;
    public UIExtendedButtonData data = new();

    Vector3 originalScale;

    /// <summary>The time in the current curve, in seconds. It starts past the end of the release curve.</summary>
    float cursor = float.MaxValue;

    /// <summary>Pressed, not yet released.</summary>
    public bool IsAnimating { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (ContentRT is not null)
            originalScale = ContentRT.Rect.Scale;
    }

    protected override void OnUpdate()
    {
        if (button is null || ContentRT is null)
            return;
        ContentRT.Rect.Scale = !button.Interactable ? originalScale
            : originalScale * (IsAnimating ? data.AnimateOnPress(ref cursor) : data.AnimateOnRelease(ref cursor));
    }

    protected override void OnStartPressEvent(UIExtendedButton pressed)
    {
        cursor = 0;
        IsAnimating = true;
    }

    protected override void OnStartReleaseEvent(UIExtendedButton released)
    {
        if (IsAnimating)
            cursor = 0;
        IsAnimating = false;
    }

    protected override void OnResetEvent(UIExtendedButton reset)
    {
        if (ContentRT is null)
            return;
        cursor = 1;
        IsAnimating = false;
        ContentRT.Rect.Scale = originalScale;
    }
}

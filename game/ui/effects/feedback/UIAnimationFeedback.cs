using System.Collections;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>One animation of a UI element, played by a <see cref="UIAnimationFeebackController"/>.</summary>
public abstract class UIAnimationFeedback : Component
{
    /// <summary>Waits for the delay, invokes the callback, then animates. The caller runs it as a coroutine.</summary>
    public virtual IEnumerator StartAnimationFeedback(float delay, float animationTime, Action? startFeedbackCallback)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        startFeedbackCallback?.Invoke();
    }

    /// <summary>Applies the initial state, before the sequence's first step starts.</summary>
    public virtual void Setup() { }

    /// <summary>Applies the final state.</summary>
    public virtual void Complete() => ShowCanvas();

    public void ShowCanvas() => Switch(true);

    public void HideCanvas() => Switch(false);

    private protected void Appear()
    {
        Node.SetActive(true);
        ShowCanvas();
    }

    void Switch(bool on)
    {
        if (Get<Canvas>() is { } canvas)
            canvas.Enabled = on;
    }
}

using System.Collections;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>One thing that a <see cref="UIAnimationFeebackController"/> lets happen to a part of a screen.</summary>
public abstract class UIAnimationFeedback : Component
{
    /// <summary>Waits, says that it begins, and then does it. The caller runs it as a routine.</summary>
    public virtual IEnumerator StartAnimationFeedback(float delay, float animationTime, Action? startFeedbackCallback)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        startFeedbackCallback?.Invoke();
    }

    /// <summary>Puts it where it is before the first step begins.</summary>
    public virtual void Setup() { }

    /// <summary>Puts it where it is in the end.</summary>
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

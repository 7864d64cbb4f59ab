using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Receives the animation events of the unlock clip.</summary>
public sealed class UILockAnimationEvents : Component
{
    public enum Event { OnUnlockCompleted }

    public event Action? OnUnlockCompleted;

    [Callable]
    public void InvokeUnlockSound() => VXEventDispatcher.Get().Invoke(Event.OnUnlockCompleted);

    [Callable]
    public void CompleteUnlockEvent() => OnUnlockCompleted?.Invoke();
}

/// <summary>Receives the end event of a blink clip.</summary>
public sealed class UIBlinkAnimationEvents : Component
{
    public event Action? OnAnimationEnd;

    [Callable]
    public void DisableOnAnimationEnd()
    {
        OnAnimationEnd?.Invoke();
        Node.SetActive(false);
    }
}

using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>What the clip of an opening lock calls.</summary>
public sealed class UILockAnimationEvents : Component
{
    public enum Event { OnUnlockCompleted }

    public Action? OnUnlockCompleted { get; set; }

    [Callable]
    public void InvokeUnlockSound() => VXEventDispatcher.Get().Invoke(Event.OnUnlockCompleted);

    [Callable]
    public void CompleteUnlockEvent() => OnUnlockCompleted?.Invoke();
}

/// <summary>What a clip that blinks for a while calls at its end.</summary>
public sealed class UIBlinkAnimationEvents : Component
{
    public Action? OnAnimationEnd { get; set; }

    [Callable]
    public void DisableOnAnimationEnd()
    {
        OnAnimationEnd?.Invoke();
        Node.SetActive(false);
    }
}

/*
 * Passes clip key frames on: two become dispatcher events, one of which also raises a C# event,
 * and one puts prepared text into the counter label.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>Receives the key frames of a <see cref="UITrophyContainer"/>'s clips.</summary>
public sealed class UITrophyContainerAnimUtility : Component
{
    public enum Event { OnTrophyUnlock, OnTrophyCounter }

    public LocalizedRichText tfCounter = null!;
    public string nextTextValue = "";

    public event Action? OnTrophyUnlock;

    /// <summary>
    /// Shows whatever nextTextValue holds at that key frame, so set it beforehand.
    /// </summary>
    [Callable]
    public void SetText() => tfCounter.Text = nextTextValue;

    [Callable]
    public void TrophyUnlockSound()
    {
        VXEventDispatcher.Get().Invoke(Event.OnTrophyUnlock);
        OnTrophyUnlock?.Invoke();
    }

    [Callable]
    public void TrophyCounterSound() => VXEventDispatcher.Get().Invoke(Event.OnTrophyCounter);
}

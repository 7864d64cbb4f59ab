using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A sound as it is played once.</summary>
public readonly record struct SoundCue([Names(NamesAttribute.Sound)] string Name, float Volume = 1, float Pitch = 1);

/// <summary>Maps game events to sounds. Screens and features only raise events; add an entry here to give one a sound.</summary>
static class SoundTable
{
    /// <summary>What a button sounds like that has no click of its own.</summary>
    internal static readonly SoundCue Click = new("sfx_button", 0.3f);

    internal static void Fill(AudioIntegration sounds)
    {
        // Seasons and cups
        sounds.On(UILockAnimationEvents.Event.OnUnlockCompleted, () => new("sfx_padlock"));
    }

    /// <summary>Popups often come one after another: they must not all sound the same.</summary>
    internal static SoundCue Of(UIPopup popup) => new(popup.soundName, 0.9f, Chance.Float(0.99f, 1.2f));
}

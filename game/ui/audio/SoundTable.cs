using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A sound as it is played once.</summary>
public readonly record struct SoundCue([Names(NamesAttribute.Sound)] string Name, float Volume = 1, float Pitch = 1);

/// <summary>The default sounds of buttons and popups. A feature maps its own events to sounds in its <c>Feature</c> class.</summary>
static class SoundTable
{
    /// <summary>What a button sounds like that has no click of its own.</summary>
    internal static readonly SoundCue Click = new("sfx_button", 0.3f);

    /// <summary>Popups often come one after another: they must not all sound the same.</summary>
    internal static SoundCue Of(UIPopup popup) => new(popup.soundName, 0.9f, Chance.Float(0.99f, 1.2f));
}

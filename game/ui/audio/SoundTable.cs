using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A sound with its volume and pitch.</summary>
public readonly record struct SoundCue([Names(NamesAttribute.Sound)] string Name, float Volume = 1, float Pitch = 1);

/// <summary>The default sounds of buttons and popups. A feature maps its own events to sounds in its <c>Feature</c> class.</summary>
static class SoundTable
{
    /// <summary>The sound of a button that has none of its own.</summary>
    internal static readonly SoundCue Click = new("sfx_button", 0.3f);

    /// <summary>The pitch varies, so that consecutive popups do not sound identical.</summary>
    internal static SoundCue Of(UIPopup popup) => new(popup.soundName, 0.9f, Chance.Float(0.99f, 1.2f));
}

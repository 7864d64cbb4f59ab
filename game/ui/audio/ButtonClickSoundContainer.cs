using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Overrides the click sound of the button on its node.</summary>
public sealed class ButtonClickSoundContainer : Component
{
    [Names(NamesAttribute.Sound)]
    public string soundName = "";

    public bool overrideVolume;
    public float volume = 1;
}

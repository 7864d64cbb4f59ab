using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Gives the button of its node a click of its own.</summary>
public sealed class ButtonClickSoundContainer : Component
{
    [Names(NamesAttribute.Sound)]
    public string soundName = "";

    public bool overrideVolume;
    public float volume = 1;
}

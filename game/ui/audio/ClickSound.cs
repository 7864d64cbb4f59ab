using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Reports a button's clicks on the event bus, with a clip name and a volume. It plays nothing itself.</summary>
public sealed class ClickSound : Component
{
    public enum Event { OnButtonClick }

    [Names(NamesAttribute.Sound)]
    public string ClipName = "sfx_button";

    public float SoundVolume = 1;
    public UIExtendedButton? button;

    protected override void OnCreated() => button?.onClick.Add(OnClick);

    void OnClick() => VXEventDispatcher.Get().Invoke(Event.OnButtonClick, ClipName, SoundVolume);
}

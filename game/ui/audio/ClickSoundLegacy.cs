using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Gives the default click sound to a node that is not a <see cref="UIExtendedButton"/>.</summary>
public sealed class ClickSoundLegacy : Component, IPointerClick
{
    public enum Event { OnButtonClick }

    public void OnPointerClick(PointerEvent pointer) => VXEventDispatcher.Get().Invoke(Event.OnButtonClick);
}

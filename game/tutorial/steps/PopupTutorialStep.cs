using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>
/// A step that a popup ends. If something else closes the popup, such as a reconnection, the player would be blocked by the
/// panel, so the step then recovers by itself.
/// </summary>
public abstract class PopupTutorialStep : VXTutorialStep
{
    const float RecoverySeconds = 3;

    float secondsWithoutPopup;

    protected abstract void Recover();

    protected override void OnUpdate()
    {
        var isStalled = GR_TutorialManager.Running?.CurrentStep == this && UIWrapper.CurrentPopup is null
            && Scenes.Active == Preloader.MainScene && UIWrapper.CurrentPage is { HasFooter: true };
        secondsWithoutPopup = isStalled ? secondsWithoutPopup + Time.Delta : 0;
        if (secondsWithoutPopup < RecoverySeconds)
            return;
        secondsWithoutPopup = 0;
        Recover();
    }
}

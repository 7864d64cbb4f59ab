/*
 * Builds the reconnection panel with its ball and two alternative status lines, and registers the
 * popup as a dependent module.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UIWaitingForReconnectionPopupLayout : ScreenLayout<UIWaitingForReconnectionPopup>
{
    const float Width = 680;

    protected override void Build(Node root, UIWaitingForReconnectionPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 536, Width));
        popup.ball = SearchingBall.BuildWithTitle(panel, "reconnection_title");
        var line = Styles.Line.Sized(38).Centred();
        // Both lines share one place, because the popup shows either the waiting text or the
        // error.
        popup.waitingText = panel.Label("reconnection_text", line, 30, 436, Width - 60, colour: Palette.SecondText);
        popup.errorText = panel.Label("", line, 30, 436, Width - 60, colour: Palette.Red.Lighter);
        // The popup subscribes to the login events in Enable but does not call it itself, so it is
        // given to this container.
        root.Add<DependantModuleContainer>(container => container.target = popup);
    }
}

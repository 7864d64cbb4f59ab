/*
 * Builds the waiting popup's frame, ball and two labels, and makes the popup the target of a
 * module container.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Login;

sealed class UIWaitingForLoginPopupLayout : ScreenLayout<UIWaitingForLoginPopup>
{
    /// <summary>
    /// Also sets the label widths: 680 - 60 = 620 leaves 30 on each side.
    /// </summary>
    const float Width = 680;

    protected override void Build(Node root, UIWaitingForLoginPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 460, Width));
        popup.ball = SearchingBall.Build(panel, 210, 44, 260);
        popup.waitingText = panel.Label("login_waiting", Styles.Heading.Sized(54).Centred(), 30, 352, Width - 60);
        // Overlaps the waiting text's place, which works because the popup shows one label at a
        // time.
        popup.errorText = panel.Label("", Styles.Body.Centred(), 50, 336, Width - 100, 92, Palette.Red.Lighter);
        root.Add<DependantModuleContainer>(container => container.target = popup);
    }
}

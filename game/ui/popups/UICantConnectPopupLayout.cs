/*
 * Builds the retry panel and hands over the ball, which the popup stops when shown, and the
 * confirm button, which must exist before OnCreated adds its listener.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UICantConnectPopupLayout : ScreenLayout<UICantConnectPopup>
{
    const float Width = 680;

    protected override void Build(Node root, UICantConnectPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 686, Width));
        // A tap outside the panel does nothing.
        popup.panelButton = null;
        popup.ball = SearchingBall.BuildWithTitle(panel, "cantconnect_title");
        panel.Label("cantconnect_text", Styles.Body.Sized(34).Centred(), 40, 432, Width - 80, 90, Palette.SecondText);
        // Centred: 140 + 400 + 140 makes the width of 680.
        popup.confirmButton = panel.Button(ButtonKind.Ok, "cantconnect_again", 140, 550, 400, 104);
    }
}

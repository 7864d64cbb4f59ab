/*
 * Builds the quit question with two equal buttons, which the base class wires to cancelling and
 * confirming.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UIQuitPopupLayout : ScreenLayout<UIQuitPopup>
{
    protected override void Build(Node root, UIQuitPopup popup)
    {
        const float width = 800;
        var panel = popup.Frame(PopupFrame.Bare(root, 420, width));
        panel.Add<RightToLeftMirror>();
        panel.Label(
            "feedback_backbutton_quit_confirm", Styles.Title.Sized(60).Centred() with { Place = TextPlace.Middle, Wrap = true }, 60, 60, width - 120, 170);
        // Staying has the Ok look and quitting the Quiet one. The row adds up as 28 + 360 + 24 +
        // 360 + 28 = 800.
        popup.cancelButton = panel.Button(ButtonKind.Ok, "menu_no", 28, 280, 360, 112);
        popup.confirmButton = panel.Button(ButtonKind.Quiet, "menu_yes", 412, 280, 360, 112);
    }
}

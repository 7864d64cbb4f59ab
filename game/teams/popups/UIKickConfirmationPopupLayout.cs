/*
 * Lays out the kick dialog and fills the fields that UIMemberConfirmationPopup works with: the
 * title and text that take the member's name, the picture and the spinner.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UIKickConfirmationPopupLayout : ScreenLayout<UIKickConfirmationPopup>
{
    protected override void Build(Node root, UIKickConfirmationPopup popup)
    {
        var panel = popup.Dialog(root, 700);
        popup.popupTitle = panel.DialogTitle("team_kick_title");
        // 345 plus half of 190 puts the picture's centre at 440.
        popup.playerPic = panel.PlayerPic(345, 160, 190, Palette.Red.Light, opensProfile: false);
        popup.popupText = panel.DialogText("team_kick_text", 370);
        popup.Buttons(panel, ButtonKind.Danger, "team_kick");
        popup.loadingPanel = popup.ConfirmSpinner();
    }
}

/*
 * Lays out the promotion dialog and fills the fields that UIMemberConfirmationPopup works with.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UIPromoteConfirmationPopupLayout : ScreenLayout<UIPromoteConfirmationPopup>
{
    protected override void Build(Node root, UIPromoteConfirmationPopup popup)
    {
        var panel = popup.Dialog(root, 700);
        popup.popupTitle = panel.DialogTitle("team_promote_title");
        popup.playerPic = panel.PlayerPic(345, 160, 190, Palette.Yellow.Neutral, opensProfile: false);
        // The picture spans 345 to 535 across and 160 to 350 down, so a pin that starts at 476,
        // 262 overlaps its lower right corner.
        panel.Picture(new EnamelPin("captain", PinScheme.Gold), 476, 262, 104);
        popup.popupText = panel.DialogText("team_promote_text", 370);
        popup.Buttons(panel, ButtonKind.Ok, "team_promote");
        popup.loadingPanel = popup.ConfirmSpinner();
    }
}

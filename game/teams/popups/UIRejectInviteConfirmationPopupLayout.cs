/*
 * Lays out a dialog of title, text and buttons. No widget is assigned to the popup here, as
 * UIRejectInviteConfirmationPopup itself touches none.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UIRejectInviteConfirmationPopupLayout : ScreenLayout<UIRejectInviteConfirmationPopup>
{
    protected override void Build(Node root, UIRejectInviteConfirmationPopup popup)
    {
        var panel = popup.Dialog(root, 480);
        panel.DialogTitle("team_decline_title");
        panel.DialogText("team_decline_text", 146);
        popup.Buttons(panel, ButtonKind.Danger, "team_decline");
    }
}

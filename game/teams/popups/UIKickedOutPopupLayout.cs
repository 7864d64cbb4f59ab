/*
 * Lays out the dialog and hands the popup its crest, name label and single button. Crest and name
 * start out blank because UIKickedOutPopup.ShowTeam sets them.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Teams;

sealed class UIKickedOutPopupLayout : ScreenLayout<UIKickedOutPopup>
{
    protected override void Build(Node root, UIKickedOutPopup popup)
    {
        var panel = popup.Dialog(root, 820);
        panel.DialogTitle("team_kicked_title");
        popup.lastTeamLogo = panel.Picture(null, 340, 164, 200, 233, "Crest");
        popup.tfLastTeamName = panel.Label("", Styles.Heading.Sized(58).Centred(), 40, 430, TeamDialog.Width - 80);
        panel.DialogText("team_kicked_text", 496);
        popup.joinButton = panel.OnlyButton("team_find");
    }
}

/*
 * Builds the widgets of a UIInvitePopup inside a dialog panel and hands them to the popup's
 * fields, so that the popup can fill them afterwards. A plate shows the home and away team on
 * either side of an arrow. The notes under it hold two warnings and an error text.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UIInvitePopupLayout : ScreenLayout<UIInvitePopup>
{
    protected override void Build(Node root, UIInvitePopup popup)
    {
        var panel = popup.Dialog(root, 900);
        popup.popupTitle = panel.DialogTitle("transfer_title");
        var teams = panel.Plate(new Well(32), 28, 152, TeamDialog.Width - 56, 300, "Teams");
        teams.Add<RightToLeftMirror>();
        var name = Styles.Label.Sized(42).Centred();
        popup.homeIcon = teams.TeamPic(125, 32, 150);
        // Crest and name share a centre: 125 + 150 / 2 and 16 + 368 / 2 are both 200. The away
        // side centres on 624 in the same way, and the arrow on 412, halfway between.
        popup.homeTeamName = teams.TeamName(name, 16, 230, 368, Palette.SecondText);
        teams.Icon("arrow", Palette.Yellow.Light, 372, 80, 80);
        popup.awayIcon = teams.TeamPic(549, 32, 150);
        popup.awayTeamName = teams.TeamName(name, 440, 230, 368);

        var notes = panel.At(60, 466, TeamDialog.Width - 120, 272, "Notes");
        // The three texts below get no position of their own; this group stacks them 14 apart.
        notes.Add<VerticalGroup>(group => (group.Spacing, group.Alignment, group.ExpandWidth) = (14, new(0.5f), true));
        var style = Styles.Body.Centred();
        popup.teamFirstWarningText = notes.FlowText("transfer_approval_warning", style, Palette.Yellow.Light);
        popup.teamSecondWarningText = notes.FlowText("transfer_leave_warning", style, Palette.SecondText);
        popup.errorMessage = notes.FlowText("join_failure_error", style, Palette.Red.Lighter);
        popup.Buttons(panel, ButtonKind.Ok, "menu_confirm");
        popup.loadingPanel = popup.ConfirmSpinner();
    }
}

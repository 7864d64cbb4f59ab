/*
 * Lays out a frame with the team list above a bar for creating a team, and hands list, bar and
 * spinner to the popup.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UITeamTransferPopupLayout : ScreenLayout<UITeamTransferPopup>
{
    protected override void Build(Node root, UITeamTransferPopup popup)
    {
        // Used both as the bar's size and as the list's bottom inset, so the list ends where the
        // bar begins.
        const float bar = 206;
        var panel = popup.Frame(PopupFrame.Titled(root, "team_change", 1700));
        var create = panel.AcrossBottom(0, bar, "Create");
        create.Show(new Plate(Palette.Night.Fade(0.4f), new(0, 0, 48, 48)));
        popup.createTeamItem = TeamListLayout.CreateBar(create).Node;
        popup.teamJoinPanel = TeamListLayout.Build(panel.Fill(0, 146, 0, bar, "Teams"), PopupFrame.Width, margin: 28, listTop: 116);
        // With a bottom inset of 0 the spinner's area covers the create bar as well as the list.
        popup.joinLoadingPanel = panel.Fill(0, 136, 0, 0, "Pending").Busy(new(0, 0, 48, 48));
    }
}

/*
 * Builds the leaderboard popup's nodes and stores them in the popup's fields. This has to be done
 * before the popup's OnCreated, which adds listeners to the two buttons.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

sealed class UILevelLeaderboardPopupLayout : ScreenLayout<UILevelLeaderboardPopup>
{
    protected override void Build(Node root, UILevelLeaderboardPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "level_leaderboard_title", height: 1400));
        var head = panel.Across(140, 140, "Team");
        head.Add<RightToLeftMirror>();
        popup.team.icon = head.TeamPic(44, 6, 104);
        popup.team.name = head.TeamName(Styles.Heading.Sized(58), 172, 38, 700);
        popup.infoButton = head.IconButton(ButtonKind.Quiet, "info", PopupFrame.Width - 22 - 96, 16);

        var area = panel.Fill(0, 288, 0, 190, "List");
        // The row type must stay LevelLeaderboardData, because the row's Setup casts to it.
        popup.leaderboardList = area.List(8, new Margins(28, 8, 28, 16)).Rows<LevelLeaderboardData>(UILevelLeaderboardItem.Row);
        // Takes the same insets as the list area above; change both together.
        popup.loadingPanel = panel.Fill(0, 288, 0, 190, "Waiting").Loading();
        popup.confirmButton = panel.AcrossBottom(40, 128, "Foot").Button(ButtonKind.Ok, "menu_ok", 28, 0, 960, 128);
    }
}

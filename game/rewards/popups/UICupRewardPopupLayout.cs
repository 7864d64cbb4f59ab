/*
 * Builds the nodes of the cup reward popup: trophy in the emblem, then team, message and three
 * reward tiles in the panel.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Rewards;

sealed class UICupRewardPopupLayout : ScreenLayout<UICupRewardPopup>
{
    protected override void Build(Node root, UICupRewardPopup popup)
    {
        popup.frame = RewardFrame.Build(root, popup, 1010, emblemSize: 380);
        popup.cupIcon = TrophyView.Build(popup.frame.emblem, 20, -20, 340);
        // The popup hides Content as a whole when no reward is known; the emblem lies outside it
        // and is switched separately.
        var content = popup.container = popup.frame.panel.Fill(name: "Content");
        popup.team.icon = content.TeamPic(433, 96, 150);
        popup.team.name = content.TeamName(Styles.Heading.Sized(58).Centred(), 68, 288, 880);
        popup.message = content.Sentence("", 350);
        popup.cupRewardContainers = content.Tiles(3, 470, 308, 320, pins: 3);
    }
}

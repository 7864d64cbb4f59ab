/*
 * Places the player's picture in the frame's emblem and the name, rank and tiles in the panel.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

sealed class UITrainingRewardPopupLayout : ScreenLayout<UITrainingRewardPopup>
{
    protected override void Build(Node root, UITrainingRewardPopup popup)
    {
        popup.frame = RewardFrame.Build(root, popup, 870, emblemSize: 300);
        popup.playerPic = popup.frame.emblem.PlayerPic(0, 0, 300, Palette.Yellow.Neutral, opensProfile: false);
        // Init hides this node until the reward is known. The picture lies outside it, in the
        // emblem, which Init therefore switches separately.
        var content = popup.container = popup.frame.panel.Fill(name: "Content");
        popup.playerName = content.PlayerName(Styles.Heading.Sized(58).Centred(), 130, 104, 756);
        popup.rank = content.Label("training_reward_rank", Styles.Title.Sized(120).Centred(), 68, 180, 880, colour: Palette.Yellow.Light).Taking("$");
        popup.tiles = content.Tiles(4, 330, 228, 320);
    }
}

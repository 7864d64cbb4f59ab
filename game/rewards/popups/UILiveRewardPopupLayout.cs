/*
 * Builds the nodes of the live reward popup: match area with scoreboard and banner, a sentence and
 * one reward tile.
 */
using System.Numerics;
using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Rewards;

sealed class UILiveRewardPopupLayout : ScreenLayout<UILiveRewardPopup>
{
    protected override void Build(Node root, UILiveRewardPopup popup)
    {
        popup.soundName = "sfx_reward";
        popup.frame = RewardFrame.Build(root, popup, 1130);
        var panel = popup.frame.panel;
        // Both widgets are as wide as the panel.
        var match = panel.At(0, 88, PopupFrame.Width, 276, "Match");
        // The same factor on all axes brings the widgets from the full panel width to the inner
        // width without distortion.
        match.Rect.Scale = new Vector3(RewardFrame.InnerWidth / PopupFrame.Width);
        popup.scoreboard = UIGenericScoreboard.Build(match, 0, 0);
        popup.leagueInfoBanner = UILeagueInfoBanner.Build(match, 0, 202);
        panel.Sentence("live_reward_message", 368);
        // Tiles returns a collection even for one tile, hence the index.
        popup.reward = panel.Tiles(1, 484, 456, 430, pins: 3)[0];
    }
}

using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

sealed class UITrainingSeasonPassRewardPopupLayout : ScreenLayout<UITrainingSeasonPassRewardPopup>
{
    protected override void Build(Node root, UITrainingSeasonPassRewardPopup popup)
    {
        popup.soundName = "sfx_reward";
        popup.frame = RewardFrame.Build(root, popup, 970, emblemSize: 320);
        popup.frame.emblem.Show(new EnamelPin("training"));
        var panel = popup.frame.panel;
        popup.title = panel.Label("training_stadium", Styles.Heading.Sized(62).Centred(), 130, 104, 756).Taking("$");
        popup.message = panel.Sentence("", 184);
        popup.passPoints = panel.Tiles(1, 318, 456, 430, pins: 3)[0];
    }
}

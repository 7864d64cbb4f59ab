/*
 * Uses the shared stadium layout and drops the message label, whose text stays fixed.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Rewards;

sealed class UITrainingTierRewardPopupLayout : ScreenLayout<UITrainingTierRewardPopup>
{
    protected override void Build(Node root, UITrainingTierRewardPopup popup) =>
        (popup.stadium, _, popup.energy) = popup.StadiumReward(root, "training_tier_reward_message");
}

/*
 * Uses the shared stadium layout with an empty message, because ShowPassedTiers chooses the text
 * later.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Rewards;

sealed class UITrainingSeasonPassRewardPopupLayout : ScreenLayout<UITrainingSeasonPassRewardPopup>
{
    protected override void Build(Node root, UITrainingSeasonPassRewardPopup popup) =>
        (popup.title, popup.message, popup.passPoints) = popup.StadiumReward(root, "");
}

using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Builds the tier reward popup in advance, because it opens in the middle of play.</summary>
public sealed class GR_UITrainingTierRewardPopupInitializer : Component
{
    public void OnTierEnded() => UIWrapper.OpenPopup<UITrainingTierRewardPopup>();

    protected override void OnStarted() => UIWrapper.PreloadPopup<UITrainingTierRewardPopup>();
}

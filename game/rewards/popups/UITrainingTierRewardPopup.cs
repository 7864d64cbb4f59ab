/*
 * Pays out the energy for a closed stadium. Init shows the stadium number and, once the reward is
 * known, its energy; the base class then handles the request and runs CollectReward after the
 * confirmation.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Rewards;

/// <summary>The energy that a player gets when a stadium of the training closes. Closing the popup also collects.</summary>
public sealed class UITrainingTierRewardPopup : UIRewardBasePopup
{
    const float DelayBeforePopupClose = 1.5f;

    public LocalizedRichText stadium = null!;
    public RewardTile energy = null!;

    TrainingRewardData? reward;

    protected override IEnumerable<string> RewardIds => [reward!.Id];

    /// <summary>Nothing else offers this reward during the training.</summary>
    public override bool MustBeAnswered => Rewards.GetTrainingTierClosedReward() is not null && !IsBeingCollected;

    public override bool IsObsolete => Rewards.GetTrainingTierClosedReward() is null;

    public override bool CanBeTriggered => !GameState.Is<MinigameState>();

    /// <summary>
    /// Before the reward is known this simply closes the popup, and after the payment it does
    /// nothing while the energy flies.
    /// </summary>
    public override void OnCloseButton() => Signal_OnCollectButton();

    protected override bool Init()
    {
        // Set before the reward is checked, so the number is there even while the spinner runs.
        // Without a training manager it is empty.
        stadium.GenericTextReplacement($"{Managers.Get<TrainingManager>()?.GetCurrentTier}");
        reward = Rewards.GetTrainingTierClosedReward();
        energy.Node.SetActive(false);
        if (reward is null)
            return false;
        frame.Celebrate("training_tier_reward_title", Occasion.Training);
        energy.Show("energy", reward.AmountOf(Product.Energy));
        return true;
    }

    protected override IEnumerator CollectReward()
    {
        energy.Fly();
        yield return Wait.Seconds(DelayBeforePopupClose);
    }
}

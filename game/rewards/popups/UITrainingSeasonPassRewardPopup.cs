/*
 * Pays season points for passed stadiums and names those stadiums. Init loads the reward and fills
 * the tile, then ShowPassedTiers works out the stadium numbers from the tile's amount. Collecting
 * runs through the base class, which calls CollectReward once the payment is confirmed.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.SeasonPass;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>The season points for the stadiums that the player has passed in a training. Closing the popup also collects.</summary>
public sealed class UITrainingSeasonPassRewardPopup : UIRewardBasePopup
{
    public new enum Event { OnSeasonPointsCollect }

    const float DelayBeforePopupClose = 1.5f;

    public LocalizedRichText title = null!;
    public LocalizedRichText message = null!;
    public RewardTile passPoints = null!;

    TrainingRewardData? rewardData;

    /// <summary>
    /// Turns false as soon as a request is sent, so a popup that is already waiting or paid does
    /// not demand another answer.
    /// </summary>
    public override bool MustBeAnswered => Rewards.GetTrainingTierPassedReward() is not null && !IsBeingCollected;

    public override bool IsObsolete => Rewards.GetTrainingTierPassedReward() is null;

    public override bool CanBeTriggered => UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage?.MacroState is SlotsState;

    protected override IEnumerable<string> RewardIds => [rewardData!.Id];

    public override void OnCloseButton() => Signal_OnCollectButton();

    /// <summary>Lists the passed stadiums. Their number follows from the points, because several can be passed at once.</summary>
    public void ShowPassedTiers(uint pointsPerTier)
    {
        // With 100 points per tier, 300 points mean 3 tiers and 250 mean 2, while 100 or fewer
        // count as one. A value of 0 also means one and never reaches the division.
        var isSeveral = pointsPerTier > 0 && pointsPerTier < passPoints.Amount;
        var count = isSeveral ? (int)(passPoints.Amount / pointsPerTier) : 1;
        // The player may have dropped to a lower stadium since the reward was earned.
        var tier = new[] { (int)(Managers.Get<TrainingManager>()?.GetUserTier ?? 0), (int)(rewardData?.Tier ?? 0), count + 1 }.Max();
        title.GenericTextReplacement($"{tier}");
        message.SetLocalizationId(isSeveral ? "training_tier_passed_reward_message_2" : "training_tier_passed_reward_message");
        // The list ends just below the new tier: tier 4 with a count of 3 gives "1, 2, 3". Since
        // tier is at least count + 1, it never starts below 1.
        message.GenericTextReplacement(string.Join(", ", Enumerable.Range(tier - count, count)));
    }

    protected override void OnShowEnd()
    {
        // With no reward the spinner would wait for nothing, so the popup closes once it has
        // finished opening.
        if (rewardData is null)
            Close();
    }

    protected override bool Init()
    {
        rewardData = Rewards.GetTrainingTierPassedReward();
        passPoints.Node.SetActive(false);
        if (rewardData is null)
            return false;
        frame.Celebrate("training_tier_passed_title", Occasion.Training);
        // The tile must be filled first, because ShowPassedTiers reads its amount.
        passPoints.Show("season_track_points", rewardData.AmountOf(Product.SeasonTrackPoints));
        var rule = GR_SeasonManager.Get()?.GetConfigurationData()?.PointsRules.FirstOrDefault(rule => rule.TextId.Contains("training"));
        ShowPassedTiers((uint)(rule?.Points ?? 0));
        return true;
    }

    protected override IEnumerator CollectReward()
    {
        yield return SeasonPointsEffect.Play(SeasonPointsEffect.Template, passPoints.icon.Rect.World, Node, Event.OnSeasonPointsCollect);
        yield return Wait.Seconds(DelayBeforePopupClose);
    }
}

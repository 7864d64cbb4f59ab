using Gridora.Core;
using Gridora.SeasonPass;

namespace Gridora.Rewards;

// Rewards that are paid after their popup was closed or has timed out.
public abstract partial class RewardsManager
{
    /// <summary>Without this, the reward would stay on offer and be refused every time, and its season points would not be counted.</summary>
    void CompleteWithoutPopup(string rewardId)
    {
        foreach (var (productId, amount) in RemovePaidReward(rewardId))
            if (productId.ConvertToProduct() == Product.SeasonTrackPoints)
                GR_SeasonManager.Get()?.OnSeasonPoints((int)amount);
    }

    /// <summary>Returns the reward's goods, without season points that do not count. The live reward has no record.</summary>
    IReadOnlyList<(string ProductId, uint Amount)> RemovePaidReward(string rewardId)
    {
        if (matchRewardList.Concat(uncollectedMatchRewards).FirstOrDefault(line => line.RewardId == rewardId) is { } first)
        {
            var lines = GetMatchRewards(first.MatchId, out _);
            CompleteMatchReward(first.MatchId);
            AddCupRewardToBeCollected((first.LeagueId, first.MatchId));
            return [.. lines.Where(line => !line.IsSeasonPoints || line.HasValidPassPoints()).Select(line => (line.ProductId, line.Amount))];
        }

        TrainingRewardData?[] trainings = [trainingTierClosedRewardData, trainingTierPassedRewardData, .. trainingRewards, .. uncollectedTrainingRewards];
        if (trainings.FirstOrDefault(reward => reward?.Id == rewardId) is { } training)
        {
            CompleteTrainingReward(training);
            return [.. training.Rewards.Where(line => line.ProductId.ConvertToProduct() != Product.SeasonTrackPoints || training.HasValidPassPoints())];
        }

        CompetitionRewardData[] competitions = [.. leagueRewardList, .. uncollectedLeagueRewards, .. AllCupRewards, .. careerRewardList, .. uncollectedCareerRewards];
        var paid = competitions.FirstOrDefault(reward => reward.RewardId == rewardId);
        if (paid is CupRewardData cup)
            RemoveCollectedCupRewardFromList(cup.Pair);
        else if (paid is LeagueRewardData)
            RemoveCollectedLeagueRewardFromList(paid.LeagueId);
        else if (paid is CareerRewardData)
            RemoveCollectedCareerRewardFromList(paid.LeagueId);
        return paid?.Rewards ?? [];
    }
}

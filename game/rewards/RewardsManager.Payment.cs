using Gridora.Core;
using Gridora.SeasonPass;

namespace Gridora.Rewards;

// What follows when the server has paid a reward. The popups only show it: a popup may have closed, or timed out, before the reply.
public abstract partial class RewardsManager
{
    void CompleteReward(string rewardId)
    {
        if (RemovePaidReward(rewardId) is > 0 and var points)
            GR_SeasonManager.Get()?.OnSeasonPoints(points);
    }

    /// <summary>Returns the reward's season points that count now. The live reward has no record.</summary>
    int RemovePaidReward(string rewardId)
    {
        if (matchRewardList.Concat(uncollectedMatchRewards).FirstOrDefault(line => line.RewardId == rewardId) is { } first)
        {
            var points = GetMatchRewards(first.MatchId, out _).Where(line => line.HasValidPassPoints()).Sum(line => line.Amount);
            CompleteMatchReward(first.MatchId);
            AddCupRewardToBeCollected((first.LeagueId, first.MatchId));
            return (int)points;
        }

        TrainingRewardData?[] trainings = [trainingTierClosedRewardData, trainingTierPassedRewardData, .. trainingRewards, .. uncollectedTrainingRewards];
        if (trainings.FirstOrDefault(reward => reward?.Id == rewardId) is { } training)
        {
            CompleteTrainingReward(training);
            return training.HasValidPassPoints() ? (int)training.AmountOf(Product.SeasonTrackPoints) : 0;
        }

        CompetitionRewardData[] competitions = [.. leagueRewardList, .. uncollectedLeagueRewards, .. AllCupRewards, .. careerRewardList, .. uncollectedCareerRewards];
        var paid = competitions.FirstOrDefault(reward => reward.RewardId == rewardId);
        if (paid is CupRewardData cup)
            RemoveCollectedCupRewardFromList(cup.Pair);
        else if (paid is LeagueRewardData)
            RemoveCollectedLeagueRewardFromList(paid.LeagueId);
        else if (paid is CareerRewardData)
            RemoveCollectedCareerRewardFromList(paid.LeagueId);
        return 0;
    }
}

using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Tutorial;

namespace Gridora.Rewards;

/// <summary>Serves the tutorial's scripted rewards in place of the server's, and carries events between the reward screens.</summary>
public sealed class GR_RewardsManager : RewardsManager
{
    [Names(NamesAttribute.Setting)]
    static readonly string PLACEMENTS_FOR_TROPHY = "placementsForTrophy";

    /// <summary>Raised by the career popup after collecting, if at least one trophy was won.</summary>
    public Action<IReadOnlyList<LeagueCareerInfo>>? OnCareerRewardsCollected { get; set; }

    public Action? OnCareerRewardsCollectedWithoutTrophy { get; set; }

    /// <summary>Raised when the career popup closes, whether or not it has collected.</summary>
    public Action? OnCareerRewardsCollectAttemptDone { get; set; }

    /// <summary>Raised by the profile before it scrolls to the new trophies.</summary>
    public Action<IReadOnlyList<LeagueCareerInfo>>? OnCareerRewardsPreAnimation { get; set; }

    /// <summary>Raised by the profile after it has scrolled to the new trophies.</summary>
    public Action<IReadOnlyList<LeagueCareerInfo>>? OnCareerRewardsAnimation { get; set; }

    /// <summary>Raised by the match popup after collecting a match that also has a cup reward.</summary>
    public Action<(string LeagueId, string MatchId)>? OnMatchRewardsCollected { get; set; }

    internal static bool IsInTutorial => GR_TutorialManager.Running is not null;

    /// <summary>How many places of a league win a trophy.</summary>
    public int GetPlacementsForTrophy() => ConfigurationManager.Handler<GenericsReader>().GetInt(PLACEMENTS_FOR_TROPHY, 0);

    public override void SendCollectRewardRequest(string? rewardId)
    {
        if (IsInTutorial)
            ReportCollect(rewardId ?? "", succeeded: true);
        else
            base.SendCollectRewardRequest(rewardId);
    }

    public override List<MatchData> GetUncollectedMatchData() => IsInTutorial ? [] : base.GetUncollectedMatchData();

    public override List<MatchRewardData> GetMatchRewards(string matchId, out bool found)
    {
        if (GR_TutorialManager.Running is not { IsMinimalFtueEnabled: true })
            return base.GetMatchRewards(matchId, out found);
        found = true;
        return Databases.GetSetting<TutorialSettings>().MatchRewards.ConvertAll(line => new MatchRewardData(
            new() { Type = line.Type, Resource = new() { ProductId = line.ProductId, Amount = (uint)line.Quantity } }, matchId, line.Id, "", ""));
    }

    public override TrainingRewardData? GetSelectedTrainingReward()
    {
        if (!IsInTutorial || Managers.Get<TrainingManager>() is not { } trainings)
            return base.GetSelectedTrainingReward();
        var academy = Databases.GetSetting<TrainingTutorialSettings>().GetAcademyTutorialMatchSettings(trainings.GetCurrentTrainingTutorialMatchId);
        var message = new TrainingRewards
        {
            RewardType = TrainingRewards.Types.RewardType.EventClosed,
            Result = new() { Score = trainings.GetUserData()?.Score ?? 0, Tier = 1, PositionInBoard = 1 },
            Rewards = { (academy?.Rewards ?? []).Select(line => new RewardResource { ProductId = line.ProductId, Amount = (uint)line.Amount }) },
        };
        return new TrainingRewardData(message, "tutorialTrainingReward");
    }

    protected override void OnRewardsUpdated(Reward reward)
    {
        if (!IsInTutorial)
            base.OnRewardsUpdated(reward);
    }
}

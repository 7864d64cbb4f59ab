using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Lists on the home page the matches and trainings that have a reward but no row of their own any more.</summary>
public sealed class HomeRewards : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(RewardsManager), typeof(MatchesManager), typeof(TrainingManager)];

    static RewardsManager Rewards => Managers.Get<RewardsManager>()!;

    static UIMainPage? Home => UIWrapper.CurrentPage as UIMainPage;

    public void Enable()
    {
        HomeRows.Register(HomePlace.TrainingRewards, () => Rewards.GetUncollectedTrainingData().Where(training => !training.IsRewardCollected));
        HomeRows.Register(HomePlace.MatchResults, GetMatchResults);
        HomeRows.Register(HomePlace.RuntimeRewards, GetRuntimeRewards);
        Rewards.OnUncollectedRewards += UpdateRows;
        Rewards.OnRewardsReceived += UpdateRows;
        Managers.Get<MatchesManager>()!.OnMatchRewardCollected += OnCollected;
        Managers.Get<TrainingManager>()!.OnTrainingRewardCollected += OnCollected;
    }

    public void Disable()
    {
        HomeRows.Unregister(HomePlace.TrainingRewards);
        HomeRows.Unregister(HomePlace.MatchResults);
        HomeRows.Unregister(HomePlace.RuntimeRewards);
        Rewards.OnUncollectedRewards -= UpdateRows;
        Rewards.OnRewardsReceived -= UpdateRows;
        Managers.Get<MatchesManager>()!.OnMatchRewardCollected -= OnCollected;
        Managers.Get<TrainingManager>()!.OnTrainingRewardCollected -= OnCollected;
    }

    /// <summary>Newest first.</summary>
    static IEnumerable<MatchData> GetMatchResults() => Rewards.GetUncollectedMatchData()
        .Where(match => match is not MatchScoreData { IsRewardCollected: true } && HomeMatches.HasCompleteLeadData(match));

    /// <summary>Newest first. The stored record may date from before the kick-off, so the reward's own copy with the result is preferred.</summary>
    static IEnumerable<MatchData> GetRuntimeRewards() => Rewards.GetMatchesDataForRuntimeRewards()
        .Except(Listed).Except(Rewards.UncollectedMatchData).Where(HomeMatches.HasCompleteLeadData)
        .Select(match => Rewards.UncollectedMatchDataFromOldTeam.FirstOrDefault(match.Equals) ?? match).Reverse();

    static List<MatchData> Listed => Managers.Get<MatchesManager>()!.GetMatches();

    static void OnCollected(string id) => UpdateRows();

    /// <summary>Five lists arrive after each refresh of the matches, and few of them change the rows.</summary>
    static void UpdateRows()
    {
        if (Home is not { osa.Data: { } shown } home)
            return;
        if (shown.SequenceEqual(HomeRows.Collect()))
            home.osa.Refresh(keepVelocity: true);
        else
            home.RefreshRows();
    }
}

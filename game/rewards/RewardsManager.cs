using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Varnu.Lobby;
using Filter = Gridora.GetUncollectedRewardsRequest.Types.Type;

namespace Gridora.Rewards;

/// <summary>
/// Holds the rewards that the player has earned and not collected yet. They arrive in two ways, which are kept apart: pushed when
/// earned, and fetched together with the team's matches ("uncollected"). A reward is removed only once it is paid.
/// This file has the requests and replies; the queries and removals are in the files for each kind.
/// </summary>
public abstract partial class RewardsManager : BaseManager, IDependantModule
{
    /// <summary>Raised after each pushed reward.</summary>
    public event Action? OnRewardsReceived;

    /// <summary>Raised after each fetched list, also an empty one.</summary>
    public event Action? OnUncollectedRewards;

    /// <summary>Raised with the match id when the reward for watching that match is available.</summary>
    public event Action<string>? OnLiveUncollectedReward;

    /// <summary>Raised for every collect reply, also a refusal. <see cref="LastCollect"/> has the result. A paid reward is already removed.</summary>
    public event Action? OnCollectReceived;

    /// <summary>Raised when a collected league, cup, career or training reward has been removed.</summary>
    public event Action? OnRewardCollected;

    /// <summary>Raised with the match id for each pushed line of a listed, finished match.</summary>
    public event Action<string>? OnMatchRewardUpdated;

    public event Action<TrainingRewardData>? OnTrainingRewardUpdated;

    /// <summary>Raised for every successful collect reply, whatever the kind of reward.</summary>
    public event Action<WalletUpdates>? OnLiveRewardSuccessfullyCollected;

    public (string RewardId, bool Succeeded) LastCollect { get; private set; } = ("", false);

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager), typeof(TeamsManager)];

    static MatchesManager? Matches => Managers.Get<MatchesManager>();

    public void Enable()
    {
        Matches!.OnVisibleMatchesRequested += RequestUncollectedRewards;
        Matches!.OnMatchesReceived += OnMatchesReceived;
        Managers.Get<TeamsManager>()!.OnPlayerTeamJoin += OnPlayerTeamJoin;
    }

    public void Disable()
    {
        Matches!.OnVisibleMatchesRequested -= RequestUncollectedRewards;
        Matches!.OnMatchesReceived -= OnMatchesReceived;
        Managers.Get<TeamsManager>()!.OnPlayerTeamJoin -= OnPlayerTeamJoin;
    }

    public void RequestUncollectedRewards()
    {
        foreach (var type in (Filter[])[Filter.Match, Filter.League, Filter.Cup, Filter.Career, Filter.Training])
            RequestUncollectedReward(type);
    }

    public void RequestUncollectedReward(Filter type) => Network.GetMessage<GetUncollectedRewardMessage>()?.Send(type);

    /// <summary>Does nothing for an empty id.</summary>
    public virtual void SendCollectRewardRequest(string? rewardId)
    {
        if (!string.IsNullOrEmpty(rewardId))
            Network.GetMessage<CollectRewardMessage>()?.Send(rewardId);
    }

    public void RequestLiveRewardAvailability(string matchId)
    {
        if (matchId.Length > 0)
            Network.GetMessage<GetUncollectedLiveRewardsMessage>()?.Send(PlayerData.UserInfo.UserId, matchId);
    }

    public void RequestLiveRewardCollection(string matchId) =>
        Network.GetMessage<CollectLiveRewardMessage>()?.Send(GR_PlayerData.PersistentUserID, matchId);

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<UserRewardMessage>(this, (FromServer m) => OnRewardsUpdated(m.NewRewardUpdate));
        Network.SubscribeUntilDisabled<CollectRewardMessage>(this, (FromServer m) => OnCollectRewardsReceived(m.CollectRewardResponse));
        Network.SubscribeUntilDisabled<GetUncollectedRewardMessage>(this, (FromServer m) => OnUncollectedRewardsReceived(m.GetUncollectedRewardsResponse));
        Network.SubscribeUntilDisabled<GetUncollectedLiveRewardsMessage>(this, (FromServer m) => OnLiveRewardReceived(m.GetUncollectedLiveRewardResponse));
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, (FromServer _) => ClearAll());
    }

    protected virtual void OnRewardsUpdated(Reward reward)
    {
        switch (reward.RewardCase)
        {
            case Reward.RewardOneofCase.Match when reward.Match.Rewards.Count == 0:
                return;
            case Reward.RewardOneofCase.Match:
                AddPushedMatch(reward.Match, reward.Id);
                break;
            case Reward.RewardOneofCase.League:
                AddOnce(leagueRewardList, new LeagueRewardData(reward.League, reward.Id));
                break;
            case Reward.RewardOneofCase.Cup:
                AddOnce(cupRewardList, new CupRewardData(reward.Cup, reward.Id));
                break;
            case Reward.RewardOneofCase.Career:
                AddOnce(careerRewardList, new CareerRewardData(reward.Career, reward.Id));
                break;
            case Reward.RewardOneofCase.Training:
                AddPushedTraining(new TrainingRewardData(reward.Training, reward.Id));
                break;
        }

        Guarded.Raise(OnRewardsReceived);
    }

    protected void ReportCollect(string rewardId, bool succeeded)
    {
        LastCollect = (rewardId, succeeded);
        Guarded.Raise(OnCollectReceived);
    }

    static bool AddOnce<T>(List<T> list, T item)
    {
        if (list.Contains(item))
            return false;
        list.Add(item);
        return true;
    }

    static List<T> NewestFirst<T>(List<T> list) => [.. list.AsEnumerable().Reverse()];

    void OnUncollectedRewardsReceived(GetUncollectedRewardsResponse response)
    {
        foreach (var reward in response.Rewards)
            switch (reward)
            {
                case { Match: { Match.League: not null, Rewards.Count: > 0 } }:
                    AddFetchedMatch(reward.Match, reward.Id);
                    SearchForCupsToBeCollected();
                    break;
                case { League.LeagueId.Length: > 0 }:
                    AddOnce(uncollectedLeagueRewards, new LeagueRewardData(reward.League, reward.Id));
                    break;
                case { Cup.LeagueId.Length: > 0 }:
                    AddOnce(uncollectedCupRewards, new CupRewardData(reward.Cup, reward.Id));
                    SearchForCupsToBeCollected();
                    break;
                case { Career.LeagueId.Length: > 0 }:
                    AddOnce(uncollectedCareerRewards, new CareerRewardData(reward.Career, reward.Id));
                    break;
                case { Training: not null }:
                    AddFetchedTraining(new TrainingRewardData(reward.Training, reward.Id));
                    break;
            }

        Guarded.Raise(OnUncollectedRewards);
    }

    void OnCollectRewardsReceived(CollectRewardResponse response)
    {
        var succeeded = response.Result == CollectRewardResponse.Types.Result.Success;
        if (succeeded)
            CompleteReward(response.RewardId);
        ReportCollect(response.RewardId, succeeded);
        if (succeeded)
            Guarded.Raise(OnLiveRewardSuccessfullyCollected, response.WalletUpdates ?? new WalletUpdates());
    }

    void OnLiveRewardReceived(GetUncollectedLiveRewardResponse response)
    {
        if (response.UserId == PlayerData.UserInfo.UserId && !response.Collected)
            OnLiveUncollectedReward?.Invoke(response.MatchId);
    }

    /// <summary>Everything is fetched again for a new session, except the two tier rewards, which are kept.</summary>
    void ClearAll()
    {
        System.Collections.IList[] lists =
        [
            cumulativeCollectedMatchRewards, cumulativeVisibleMatches, matchRewardList, uncollectedMatchRewards, uncollectedMatchData,
            uncollectedMatchDataFromOldTeam, leagueRewardList, uncollectedLeagueRewards, cupRewardList, uncollectedCupRewards,
            cupRewardsToBeCollected, careerRewardList, uncollectedCareerRewards, trainingRewards, uncollectedTrainingRewards,
            uncollectedTrainingData,
        ];
        foreach (var list in lists)
            list.Clear();
    }
}

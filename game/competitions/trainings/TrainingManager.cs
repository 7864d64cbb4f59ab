using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Rewards;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.BattleEvents;

namespace Gridora.Competitions;

/// <summary>
/// Holds the current training, its leaderboard and the player's rank. Server events update the leaderboard place by place. The
/// academy trainings are in TrainingManager.Academy.cs.
/// </summary>
public sealed partial class TrainingManager : BaseManager, IDependantModule
{
    /// <summary>Trainings with shorter ids give no rewards.</summary>
    const int ShortestIdWithRewards = 16;

    readonly List<TrainingData> trainingDataList = [];
    readonly List<TrainingRankedUserData> rankedUsers = [];
    readonly List<DateTime> tierCloseDates = [];
    List<TrainingRankLeaderboardData> leaderboardList = [];
    TrainingData? trainingData;
    uint userDeltaScore;
    uint previousUserScore;

    /// <summary>Raised with the player's rank, the tier, and whether the tier has changed.</summary>
    public event Action<uint, uint, bool>? OnUserRankUpdated;

    /// <summary>Raised when the full leaderboard has arrived, with the ids of all players on it.</summary>
    public event Action<IReadOnlyList<string>>? OnLeaderboardReceived;

    /// <summary>Raised for each received training that is open and has not ended.</summary>
    public event Action<string>? OnTrainingEventStart;

    public event Action? OnTrainingEventReceived;

    public event Action<string>? OnTrainingClosedForUser;

    public event Action<string>? OnTrainingRewardCollected;

    public event Action<BattleEventUpdateData>? OnEventUpdate;

    public event Action<BattleEventTierUpdateData>? OnTierUpdate;

    /// <summary>Raised when places on the leaderboard have changed.</summary>
    public event Action<BattleEventUserUpdateData>? OnUserUpdate;

    /// <summary>Raised when a subscription has replaced the leaderboard and the closing times.</summary>
    public event Action? OnBoardReplaced;

    /// <summary>Whether the player is on a training's play screen, where training rewards are enabled.</summary>
    public bool IsInTraining { get; private set; }

    /// <summary>The tier (stadium) that closes next.</summary>
    public uint GetCurrentTier { get; private set; }

    /// <summary>One-based; 0 if the player is not ranked.</summary>
    public uint GetUserRank { get; private set; }

    public uint GetUserTier { get; private set; }

    public IReadOnlyList<DateTime> GetAllTierCloseDates => tierCloseDates;

    public IReadOnlyList<TrainingRankLeaderboardData> GetLeaderboardList => leaderboardList;

    public int GetNumberOfPlayers => rankedUsers.Count;

    public uint GetTiersCount => trainingData?.TiersCount ?? 0;

    /// <summary>The trainings other than the current one, the most recently stored first.</summary>
    public IReadOnlyList<TrainingData> GetAllTrainingData => [.. trainingDataList.AsEnumerable().Reverse()];

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(BattleEventsManager)];

    static bool IsTutorial => GR_TutorialManager.Running is not null;

    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    public void Enable()
    {
        var events = Managers.Get<BattleEventsManager>()!;
        events.OnEventsReceived += OnEventsReceived;
        events.OnSubscribedEventSuccess += OnSubscribedEventSuccess;
        events.OnUpdateReceived += OnUpdateReceived;
    }

    public void Disable()
    {
        var events = Managers.Get<BattleEventsManager>()!;
        events.OnEventsReceived -= OnEventsReceived;
        events.OnSubscribedEventSuccess -= OnSubscribedEventSuccess;
        events.OnUpdateReceived -= OnUpdateReceived;
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<TrainingLeaderboardMessage>(m => OnScoreboardReceived(m.EventScoreboardResponse.Scoreboard));
        GameState.OnGameStateStart += OnGameStateStart;
        if (Managers.Get<RewardsManager>() is { } rewards)
            rewards.OnTrainingRewardUpdated += OnTrainingRewardUpdated;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameState.OnGameStateStart -= OnGameStateStart;
    }

    /// <summary>An empty id means the current training.</summary>
    public TrainingData? GetTraining(string eventId = "") =>
        eventId.Length == 0 || trainingData?.Id == eventId ? trainingData : trainingDataList.Find(training => training.Id == eventId);

    /// <summary>The player's own leaderboard entry.</summary>
    public TrainingRankedUserData? GetUserData() => rankedUsers.ElementAtOrDefault((int)GetUserRank - 1);

    /// <summary>The leaderboard of one tier; 0 means all tiers.</summary>
    public IReadOnlyList<TrainingRankedUserData> GetRankedUsers(uint tier = 0) => tier == 0 ? rankedUsers : rankedUsers.FindAll(user => user.Tier == tier);

    public DateTime GetUserTierCloseDate() => tierCloseDates.ElementAtOrDefault(Math.Max(1, (int)GetUserTier) - 1);

    /// <summary>Returns the yards of the player's latest gain, and resets them to 0.</summary>
    public uint GetAndResetUserDeltaScore()
    {
        var delta = userDeltaScore;
        userDeltaScore = 0;
        return delta;
    }

    public void RequestTrainingLeaderboard(string eventId) => Network.GetMessage<TrainingLeaderboardMessage>()?.Send(eventId);

    public void CollectTrainingReward(string eventId) => OnTrainingRewardCollected?.Invoke(eventId);

    /// <summary>Ends play when the countdown runs out, without waiting for the server's update.</summary>
    public void ReportTimeIsUp(string eventId) => OnEventUpdate?.Invoke(new(eventId, IsEnded: true));

    /// <summary>Renews the subscription to the current training, and its rewards, on a new connection.</summary>
    public void Resubscribe()
    {
        if (Managers.Get<BattleEventsManager>()?.SubscribeToEvent() == true && IsInTraining)
            SendEnableRewardsRequest();
    }

    void SendEnableRewardsRequest()
    {
        if (Navigation?.GetSelectedTrainingId() is not { Length: >= ShortestIdWithRewards } id)
            return;
        IsInTraining = true;
        Network.GetMessage<EnableTrainingRewardMessage>()?.Send(id);
    }

    void SendDisableRewardsRequest()
    {
        if (!IsInTraining || Navigation?.GetSelectedTrainingId() is not { Length: >= ShortestIdWithRewards } id)
            return;
        IsInTraining = false;
        Network.GetMessage<DisableTrainingRewardMessage>()?.Send(id);
    }

    void OnGameStateStart(BaseState state)
    {
        if (Navigation?.IsTrainingSlot() != true)
            return;
        if (state is SlotsState)
            SendEnableRewardsRequest();
        else if (state is not MinigameState)
            SendDisableRewardsRequest();
    }

    void OnEventsReceived(IReadOnlyList<TrainingData> events)
    {
        if (IsTutorial)
            return;
        trainingDataList.Clear();
        trainingData = null;
        foreach (var training in events)
            if (training.IsEnded)
                Store(training);
            else
            {
                OnTrainingEventStart?.Invoke(training.Id);
                if (trainingData is not null && training.StartDate < trainingData.StartDate)
                    Store(trainingData);
                trainingData = training;
            }

        OnTrainingEventReceived?.Invoke();
    }

    void Store(TrainingData training)
    {
        if (!trainingDataList.Contains(training))
            trainingDataList.Add(training);
    }

    void OnSubscribedEventSuccess(SubscribeEventResponse response)
    {
        if (IsTutorial)
            return;
        var status = response.Status;
        GetCurrentTier = status.CurrentTier;
        GetUserRank = status.UserEventResult?.PositionInBoard ?? 0;
        GetUserTier = Math.Max(1, status.UserEventResult?.Tier ?? 0);
        rankedUsers.Clear();
        rankedUsers.AddRange((status.EventBoard?.RankItems ?? []).Select(item => new TrainingRankedUserData(item)));
        // A player who is not on the leaderboard yet starts at 0, regardless of the previous training's score.
        previousUserScore = GetUserData()?.Score ?? 0;
        tierCloseDates.Clear();
        tierCloseDates.AddRange(status.TiersEndingDates.Select(DateTimeUtils.ConvertFromAnyForm));
        // A player who stays on the play screen when one training follows another plays on in the new one. A final reward leads home.
        var played = Navigation?.GetSelectedTrainingId() ?? "";
        if (IsInTraining && trainingData?.Id == response.EventId && played != response.EventId
            && Managers.Get<RewardsManager>()?.GetTrainingEventClosedReward(played) is null)
        {
            Navigation?.SetSelectedTrainingId(response.EventId);
            SendEnableRewardsRequest();
        }

        OnBoardReplaced?.Invoke();
    }

    void OnUpdateReceived(Update update)
    {
        switch (update.TypeCase)
        {
            case Update.TypeOneofCase.UserUpdate:
                ChangeBoard(BattleEventUserUpdateData.Read(update.UserUpdate));
                break;
            case Update.TypeOneofCase.TierUpdate:
                GetCurrentTier = update.TierUpdate.Tier;
                GR_Analytics.Instance?.OnTrainingTierUpdate();
                OnTierUpdate?.Invoke(new(update.TierUpdate.Tier));
                break;
            case Update.TypeOneofCase.EventUpdate:
                OnEventUpdate?.Invoke(new(update.EventUpdate.EventId, update.EventUpdate.UpdateType == EventUpdate.Types.UpdateType.Closed));
                break;
        }
    }

    void ChangeBoard(BattleEventUserUpdateData update)
    {
        foreach (var (place, user) in update.BoardUpdateRankItems)
        {
            if (place < 1 || place > rankedUsers.Count)
                continue;
            rankedUsers[place - 1] = user;
            if (!user.IsOwn)
                continue;
            var isNewTier = user.Tier != GetUserTier;
            (GetUserRank, GetUserTier) = ((uint)place, user.Tier);
            // Being overtaken must not erase a gain that has not been shown yet.
            if (user.Score > previousUserScore)
                userDeltaScore = user.Score - previousUserScore;
            previousUserScore = user.Score;
            OnUserRankUpdated?.Invoke(GetUserRank, GetUserTier, isNewTier);
        }

        OnUserUpdate?.Invoke(update);
    }

    void OnTrainingRewardUpdated(TrainingRewardData reward)
    {
        if (reward.Type != TrainingRewardData.RewardType.EventClosed || trainingData is null || trainingData.Id != reward.EventId)
            return;
        trainingData.IsOpen = false;
        OnTrainingClosedForUser?.Invoke(reward.EventId);
    }

    void OnScoreboardReceived(EventBoard? scoreboard)
    {
        if (scoreboard is not { RankItems.Count: > 0 })
            return;
        leaderboardList = [.. scoreboard.RankItems.Select((item, i) => new TrainingRankLeaderboardData(item, i + 1))];
        OnLeaderboardReceived?.Invoke([.. leaderboardList.Select(row => row.PlayerInfo.Id).Where(id => id.Length > 0).Distinct().Reverse()]);
        ChangeBoard(new("", 0, [.. leaderboardList.Select(row => (row.Position, row.PlayerInfo)).Reverse()]));
    }
}

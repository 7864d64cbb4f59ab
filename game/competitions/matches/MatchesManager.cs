using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.Teams;
using Varnu.Tournaments;
using Action = System.Action;
using Match = Varnu.Tournaments.Match;

namespace Gridora.Competitions;

/// <summary>
/// Holds the recent and upcoming matches of the player's team, and the score of the subscribed match. The matches are fetched
/// with the player's profile and after each day; in between, server events keep them current.
/// </summary>
public sealed class MatchesManager : BaseManager, IDependantModule, IMatches
{
    /// <summary>All members are notified of a new day at once, so each refreshes after a random delay in this range of seconds.</summary>
    const float EarliestRefresh = 4;
    const float LatestRefresh = 6;

    readonly List<MatchData> matchesData = [];
    readonly HashSet<string> countedResults = [];
    MatchScore? currentMatchScore;

    /// <summary>Raised when the matches of a newly joined or created team have been requested.</summary>
    public event Action? OnMatchesRequested;

    public event Action? OnMatchesReceived;

    /// <summary>Raised with the reason.</summary>
    public event Action<string>? OnMatchesRequestFailed;

    /// <summary>Raised when the request has ended, whether it succeeded or failed.</summary>
    public event Action? OnMatchesResponseReceived;

    public event Action? OnVisibleMatchesRequested;

    /// <summary>Detected from the clock by <see cref="MatchesPolling"/>.</summary>
    public Action<string>? OnMatchStarted { get; set; }

    /// <summary>Raised when the result has arrived.</summary>
    public event Action<string>? OnMatchEnded;

    /// <summary>Raised when a team scores.</summary>
    public event Action<MatchScheduleData>? OnMatchActionUpdated;

    public event Action<string>? OnMatchRewardCollected;

    /// <summary>Raised when a team scores in the subscribed match.</summary>
    public event Action<MatchScore>? OnFocusedMatchUpdate;

    /// <summary>Raised when a play has been shown to its end, so its score can be revealed.</summary>
    public event Action? OnFocusedMatchScoreReadyToUpdate;

    public event Action? OnMatchSubscribed;

    public event Action? OnMatchSpectated;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(FocusedMatch), typeof(MatchSubscriptionManager), typeof(MatchSpectatorManager), typeof(TeamsManager)];

    static FocusedMatch? Focus => Managers.Get<FocusedMatch>();

    static MatchSubscriptionManager? Subscription => Managers.Get<MatchSubscriptionManager>();

    static MatchSpectatorManager? Spectator => Managers.Get<MatchSpectatorManager>();

    static bool IsMinimalTutorial => GR_TutorialManager.Running is { IsMinimalFtueEnabled: true };

    public void Enable()
    {
        Subscription!.OnSubscribedMatchSuccess += OnSubscribedMatchSuccess;
        Subscription!.OnUnsubscribedMatchSuccess += ClearScore;
        Spectator!.OnSpectateMatchSuccess += OnSpectateMatchSuccess;
        VXEventDispatcher.Get().Subscribe<ActionNarrationData.PlayType>(UIActionResult.Event.OnNarrationOutcomeStarted, OnOutcomeShown);
        // A passing or interrupted result has no outcome step.
        VXEventDispatcher.Get().Subscribe(UIActionResult.Event.OnNarrationCompleted, RevealScore);
    }

    public void Disable()
    {
        Subscription!.OnSubscribedMatchSuccess -= OnSubscribedMatchSuccess;
        Subscription!.OnUnsubscribedMatchSuccess -= ClearScore;
        Spectator!.OnSpectateMatchSuccess -= OnSpectateMatchSuccess;
        VXEventDispatcher.Get().Unsubscribe<ActionNarrationData.PlayType>(UIActionResult.Event.OnNarrationOutcomeStarted, OnOutcomeShown);
        VXEventDispatcher.Get().Unsubscribe(UIActionResult.Event.OnNarrationCompleted, RevealScore);
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<ActionEventResultMessage>(m => OnActionResult(m.ActionEvent.ResultUpdate));
        Network.SubscribeToResponse<VisibleMatchesHttpMessage>(OnVisibleMatchesReceived);
        Network.SubscribeToResponse<MatchEndMessage>(m => OnMatchEndReceived(m.TeamEvent.MatchUpdate));
        Network.SubscribeToResponse<MatchActionUpdateMessage>(m => OnMatchActionReceived(m.TeamEvent.MatchActionUpdate));
        Network.SubscribeToResponse<JoinTeamEventMessage>(m => OnJoined(m.TeamEvent.JoinUpdate));
        Network.SubscribeToResponse<CreateTeamMessage>(m => RequestMatchesOfNewTeam(m.TeamResponse.Success.Team?.Id));
        Network.SubscribeToResponse<TeamLeagueUpdateMessage>(m =>
        {
            if (m.TeamEvent.LeagueUpdate.Id.Length > 0)
                StartRoutine(RefreshLater());
        });
        Network.SubscribeToResponse<DayPassedUpdateMessage>(_ => StartRoutine(RefreshLater()));
        PlayerData.OnUserInfoReceive += OnUserInfoReceive;
        // The new player's matches have already been requested when this is raised.
        PlayerData.OnUserLoginChange += ClearLocalMatches;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnUserInfoReceive -= OnUserInfoReceive;
        PlayerData.OnUserLoginChange -= ClearLocalMatches;
    }

    /// <summary>Returns a new list of all matches, in the server's order or by date.</summary>
    public List<MatchData> GetMatches(bool sortedByDate = false) => GetMatches<MatchData>(sortedByDate);

    /// <summary>Returns only the matches of one type: scheduled or finished.</summary>
    public List<T> GetMatches<T>(bool sortedByDate = false) where T : MatchData
    {
        var matches = matchesData.OfType<T>().ToList();
        if (sortedByDate)
            matches.Sort(SortMatches);
        return matches;
    }

    /// <summary>Orders finished matches first, then by start time.</summary>
    public static int SortMatches(MatchData a, MatchData b)
    {
        if (a.HasFinished != b.HasFinished)
            return a.HasFinished ? -1 : 1;
        var byStart = a is MatchScheduleData { Schedule: var first } && b is MatchScheduleData { Schedule: var second }
            ? first.StartDateTime.CompareTo(second.StartDateTime)
            : 0;
        return byStart != 0 ? byStart : string.CompareOrdinal(a.Id, b.Id);
    }

    public MatchData? GetMatch(string id) => GetMatchData<MatchData>(id);

    bool IMatches.IsOwnMatch(string id) => GetMatch(id) is not null;

    public bool TryGetCurrentLiveMatch([NotNullWhen(true)] out MatchData? match) => (match = matchesData.Find(known => known.IsLive)) is not null;

    /// <summary>Gets the first match, in the server's order, that has not started.</summary>
    public bool TryGetNextLiveMatch([NotNullWhen(true)] out MatchData? match) =>
        (match = matchesData.Find(known => known is MatchScheduleData { HasStarted: false })) is not null;

    public MatchScheduleData? GetOnGoingMatchSchedule(string id) => GetMatchData<MatchScheduleData>(id);

    public MatchScoreData? GetEndedMatchScore(string id)
    {
        if (!IsMinimalTutorial)
            return GetMatchData<MatchScoreData>(id);
        var result = Databases.GetSetting<TutorialSettings>().TutorialMatch.Results;
        return GetTutorialFakeMatchData().ConvertToScore(result.Team1Score, result.Team2Score);
    }

    /// <summary>Returns the match with this id and type. An empty id means the subscribed or spectated match.</summary>
    public T? GetMatchData<T>(string? id) where T : MatchData
    {
        // After a long pause, the match that the player was in is a result that the recent matches no longer include.
        var isFollowed = string.IsNullOrEmpty(id) && Focus is { Access: MatchAccess.Subscription } or { Spectated.HasFinished: true };
        if (string.IsNullOrEmpty(id))
            id = Focus is { Access: not MatchAccess.Broadcast } focus ? focus.Id : "";
        if (IsMinimalTutorial && (id.Length == 0 || id.Contains("tutorial")))
            return GetTutorialFakeMatchData() as T;
        return matchesData.Find(match => match is T && match.Id == id) as T ?? (isFollowed ? FindInLeagues(id) as T : null);
    }

    /// <summary>The match whose plays the player sees, also if it is another team's.</summary>
    public MatchData? GetFocusedMatch() => GetMatch("") ?? (Focus is { Id.Length: > 0 } focus ? FindInLeagues(focus.Id) ?? focus.Spectated : null);

    /// <summary>The score of the subscribed or spectated match.</summary>
    public MatchScore GetSubscribedMatchScore() => currentMatchScore ?? new MatchScore();

    /// <summary>Whether the player's team is the one on the left.</summary>
    public bool IsLocalPlayerAwayOnMatch(string id) => GetMatch(id) is { } match && match.FirstTeamId == PlayerData.UserInfo.TeamId;

    /// <summary>Gets the start time of the team's last scheduled match in a league.</summary>
    public bool NextScheduledMatchIsValidForLeague(string leagueId, out DateTime start)
    {
        var match = GetMatches<MatchScheduleData>(sortedByDate: true).FindLast(m => m.MatchLeagueDetails.LeagueId == leagueId);
        start = match?.Schedule.StartDateTime ?? DateTime.MinValue;
        return match is not null;
    }

    /// <summary>Does nothing for an empty team id.</summary>
    public void SendHttpVisibleMatches(string teamId)
    {
        if (teamId.Length == 0)
            return;
        Network.GetMessage<VisibleMatchesHttpMessage>()?.Send(teamId);
        OnVisibleMatchesRequested?.Invoke();
    }

    public void RefreshMatches() => SendHttpVisibleMatches(PlayerData.UserInfo.TeamId);

    public void ClearLocalMatches()
    {
        matchesData.Clear();
        Managers.Get<GR_NavigationManager>()?.SetLastLiveMatchData(null);
    }

    public void CollectMatchReward(string matchId) => OnMatchRewardCollected?.Invoke(matchId);

    /// <summary>Shows the final score of the tutorial match.</summary>
    public void UpdateTutorialMatchScore()
    {
        var result = Databases.GetSetting<TutorialSettings>().TutorialMatch.Results;
        currentMatchScore = new MatchScore(result.Team1Score, result.Team2Score);
        OnFocusedMatchScoreReadyToUpdate?.Invoke();
    }

    /// <summary>Creates the simulated match of the tutorial. Its start time is always the current time.</summary>
    public MatchScheduleData GetTutorialFakeMatchData()
    {
        var opponent = Databases.GetSetting<TrainingTutorialSettings>().FakeTeams[0];
        var own = Managers.Get<TeamsManager>()?.JoinedTeam;
        var match = new Match
        {
            Id = TutorialMatchSettings.MatchId,
            Team1 = new() { Id = opponent.Id, Name = opponent.Name, Logo = new() { Bg = opponent.LogoIdx } },
            Team2 = own is null
                ? new() { Id = "userTutorialTeam", Name = "Angel Wing", Logo = new() { Bg = TeamCrests.TutorialNumber } }
                : new() { Id = own.Id, Name = own.Name, Logo = new() { Bg = own.Logo?.Bg ?? 0 } },
            League = new() { Name = "League Game" },
            LiveScore = new() { Team1Score = 13, Team2Score = 6 },
            Schedule = new() { Time = DateTimeUtils.GetCurrentTimeIso(), DurationInSeconds = 10000 },
        };
        return new MatchScheduleData(match, new MatchSchedule(match.Schedule));
    }

    /// <summary>Searches all days: a match that is live after midnight may belong to yesterday.</summary>
    static MatchData? FindInLeagues(string id) => (Managers.Get<TeamsManager>()?.JoinedTeam?.LeagueIDs ?? [])
        .Select(league => Managers.Get<LeaguesManager>()?.GetLeague(league)?.GetLeagueMatchData(id)).FirstOrDefault(match => match is not null);

    void OnUserInfoReceive(UserInfoData info)
    {
        // A player who was kicked from a team no longer has its matches.
        if (info.TeamId.Length == 0)
            ClearLocalMatches();
        SendHttpVisibleMatches(info.TeamId);
    }

    void OnJoined(JoinTeamUpdate update)
    {
        if (update.UserId == PlayerData.UserInfo.UserId)
            RequestMatchesOfNewTeam(update.TeamId);
    }

    void RequestMatchesOfNewTeam(string? teamId)
    {
        if (string.IsNullOrEmpty(teamId))
            return;
        ClearLocalMatches();
        SendHttpVisibleMatches(teamId);
        OnMatchesRequested?.Invoke();
    }

    IEnumerator RefreshLater()
    {
        yield return Wait.Seconds(Chance.Float(EarliestRefresh, LatestRefresh));
        RefreshMatches();
    }

    void OnVisibleMatchesReceived(HttpClientResponse response)
    {
        if (Network.GetMessage<VisibleMatchesHttpMessage>()?.Parse(response.Data) is { } received)
        {
            matchesData.Clear();
            foreach (var match in received.Matches)
                if (match.ConvertToClientMatch(out var data))
                    matchesData.Add(data);
            OnMatchesReceived?.Invoke();
            Managers.Get<GR_NavigationManager>()?.SetLastLiveMatchData(matchesData.FindLast(match => match.IsLive));
        }
        else
            OnMatchesRequestFailed?.Invoke("VisibleMatches message is null");

        OnMatchesResponseReceived?.Invoke();
    }

    void OnMatchEndReceived(MatchEndUpdate update)
    {
        var index = matchesData.FindIndex(match => match is MatchScheduleData && match.Id == update.MatchId);
        if (index < 0)
            return;
        matchesData[index] = ((MatchScheduleData)matchesData[index]).ConvertToScore(update.Team2Score, update.Team1Score);
        OnMatchEnded?.Invoke(update.MatchId);
    }

    void OnMatchActionReceived(MatchActionUpdate update)
    {
        if (update is { Team1DeltaScore: 0, Team2DeltaScore: 0 } || matchesData.Find(m => m.Id == update.MatchId) is not MatchScheduleData match)
            return;
        match.LiveScore.Add(update.Team2DeltaScore, update.Team1DeltaScore);
        OnMatchActionUpdated?.Invoke(match);
    }

    void OnActionResult(ActionResultUpdate update)
    {
        // A result that is pushed twice counts once.
        if (currentMatchScore is null || !countedResults.Add(update.ActionId))
            return;
        currentMatchScore.Add(update);
        OnFocusedMatchUpdate?.Invoke(currentMatchScore);
    }

    void OnSubscribedMatchSuccess(SubscribeMatchResponse response)
    {
        var match = response.SubscribedMatch;
        countedResults.Clear();
        if (IsMinimalTutorial && match.MatchId.Contains("tutorial"))
            currentMatchScore = GetTutorialFakeMatchData().LiveScore;
        else
        {
            currentMatchScore = new MatchScore(match.MatchStatus?.Score);
            if (matchesData.Find(m => m.Id == match.MatchId) is MatchScheduleData known)
                known.LiveScore.Update(match.MatchStatus?.Score);
        }

        OnMatchSubscribed?.Invoke();
    }

    void OnOutcomeShown(ActionNarrationData.PlayType type) => RevealScore();

    void RevealScore() => OnFocusedMatchScoreReadyToUpdate?.Invoke();

    void OnSpectateMatchSuccess(MatchStatus status)
    {
        countedResults.Clear();
        currentMatchScore = new MatchScore(status.Score);
        OnMatchSpectated?.Invoke();
    }

    void ClearScore() => currentMatchScore = null;
}

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Varnu.Tournaments;
using Action = System.Action;
using UpdateCase = Gridora.Teams.TeamsManager.TeamUpdateCase;

namespace Gridora.Competitions;

/// <summary>
/// Holds the leagues, cups and world ranking of the player's team. They are fetched as soon as the team is known, which completes
/// the start-up. Server events keep them current: an event either carries the change or names the league to fetch again.
/// </summary>
public sealed class LeaguesManager : BaseManager, IDependantModule, ILeagues
{
    /// <summary>Seconds to wait for the team's matches once the leagues have arrived.</summary>
    const float WAIT_FOR_MATCHES_TIMEOUT = 3;

    /// <summary>Seconds that the server needs, after announcing a change, to finish computing it.</summary>
    const float UpdateDelaySeconds = 5;

    const uint SeasonWithoutLeagues = 15;

    /// <summary>The retry delays for leagues that did not arrive.</summary>
    readonly GenericIntervalData intervals = new(0.75f, 2, 4, 8, 16);

    readonly List<LeagueData> cachedLeagues = [];
    Routine? waitForMatches;
    Routine? retry;

    public event Action<IReadOnlyList<LeagueData>>? OnAllLeaguesRetrieved;

    /// <summary>Raised with the player's leagues, in display order.</summary>
    public event Action<List<LeagueData>>? OnPlayerLeaguesRetrieved;

    /// <summary>Raised for every cached league after each leagues response.</summary>
    public event Action<LeagueData>? OnLeagueDataRetrieved;

    /// <summary>Raised when a server event has changed a cached league's results, table or rankings.</summary>
    public event Action<LeagueData>? OnLeagueChanged;

    /// <summary>Raised when the selected league is not in the cache.</summary>
    public event Action? OnLeagueDataRetrieveFailed;

    public event Action? OnGetLeaguesSent;

    /// <summary>Raised with the id of a changed league when it has been requested again.</summary>
    public event Action<string>? OnLeagueUpdateRequested;

    Action? ILeagues.OnLeaguesReady { get; set; }

    /// <summary>The ids of the leagues and cups that can be won, in display order.</summary>
    public static List<string> LeagueCupIdList => [.. Info.GetLeagueIds().Where(id => !id.Contains("rankings"))];

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager), typeof(NetworkTcpBaseManager), typeof(TeamsManager)];

    static LeaguesInfoReader Info => ConfigurationManager.Handler<LeaguesInfoReader>();

    static TeamData? JoinedTeam => Managers.Get<TeamsManager>()?.JoinedTeam;

    public void Enable()
    {
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += OnDisconnection;
        Managers.Get<TeamsManager>()!.OnTeamChanged += OnTeamChanged;
        Managers.Get<TeamsManager>()!.OnTeamDataUpdated += OnTeamDataUpdated;
        Managers.Get<MatchesManager>()!.OnMatchesResponseReceived += OnMatchesResponseReceived;
    }

    public void Disable()
    {
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection -= OnDisconnection;
        Managers.Get<TeamsManager>()!.OnTeamChanged -= OnTeamChanged;
        Managers.Get<TeamsManager>()!.OnTeamDataUpdated -= OnTeamDataUpdated;
        Managers.Get<MatchesManager>()!.OnMatchesResponseReceived -= OnMatchesResponseReceived;
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<GetLeaguesHttpMessage>(OnLeaguesReceived);
        Network.SubscribeToResponse<TeamLeagueUpdateMessage>(m => RequestLeagueDataUpdate(m.TeamEvent.LeagueUpdate.Id));
        Network.SubscribeToResponse<LeagueMatchEndedEventMessage>(m => OnMatchEnded(m.LeagueEvent.MatchEnded));
        Network.SubscribeToResponse<LeagueRanksUpdatedEventMessage>(m => OnRanksUpdated(m.LeagueEvent.RanksUpdated));
        Network.SubscribeToResponse<LeagueScoreboardRegisteredEventMessage>(m => OnScoreboardRegistered(m.LeagueEvent.ScoreboardRegistered));
    }

    public LeagueData? GetLeague(string? id) => string.IsNullOrEmpty(id) ? null : cachedLeagues.Find(league => league.Id == id);

    public static LeagueConfigData? GetLeagueConfigInfo(string? leagueName) => Info.GetLeagueIdsInfo(leagueName);

    public LeagueData? GetPlayerRankings() => GetLeague(PlayerData.UserInfo.UserId);

    public uint GetCurrentSeason() => cachedLeagues.FirstOrDefault()?.Season ?? SeasonWithoutLeagues;

    public bool TryGetLeagueDayDataOfMatch(string matchId, string leagueId, [NotNullWhen(true)] out LeagueDayData? day) =>
        (day = GetLeague(leagueId)?.GetLeagueDayDataForMatch(matchId)) is not null;

    /// <summary>A match that is not cached counts as a league match.</summary>
    public Day.Types.Type FindMatchLeagueDayType(string leagueId, string matchId) =>
        TryGetLeagueDayDataOfMatch(matchId, leagueId, out var day) ? day.LeagueDayType : Day.Types.Type.League;

    /// <summary>A trophy id is the cup's id, followed by "_" and the place for second place and below.</summary>
    public static int ConvertTrophyInPlacement(string trophyId) =>
        int.TryParse(trophyId.Split('_')[^1], CultureInfo.InvariantCulture, out var place) && place > 0 ? place : 1;

    /// <summary>Orders by times won, descending, then by best place.</summary>
    public static int SortTrophies(KeyValuePair<string, int> a, KeyValuePair<string, int> b) =>
        (b.Value, ConvertTrophyInPlacement(a.Key)).CompareTo((a.Value, ConvertTrophyInPlacement(b.Key)));

    /// <summary>Rebuilds the list of the player's leagues and requests the missing ones.</summary>
    public void RequestPlayerLeagues()
    {
        var ids = JoinedTeam?.LeagueIDs ?? [];
        var order = Info.GetLeagueIds().Where(id => !id.Contains("division")).ToList();
        var found = ids.Select(GetLeague).Append(GetPlayerRankings()).OfType<LeagueData>().ToList();
        // A league missing from the team's list may be cached under the id that the server generates for it.
        if (JoinedTeam is { Id.Length: > 0 } team)
            found.AddRange(order.Except(found.Select(league => league.LeagueName)).Select(name => GetLeague($"{name}_{team.Id}")).OfType<LeagueData>().ToList());

        ScheduleNewLeaguesRequest([.. ids.Where(id => id.Length > 0 && GetLeague(id) is null)]);
        if (found.Count > 0)
            OnPlayerLeaguesRetrieved?.Invoke([.. found.OrderBy(league => Math.Max(0, order.IndexOf(league.LeagueName)))]);
    }

    /// <summary>Raises the event for the selected league; if the league is missing, raises the failure event and requests it.</summary>
    public void RequestFocusedLeagueData()
    {
        if (Managers.Get<GR_NavigationManager>()?.GetSelectedLeagueID() is not { Length: > 0 } id)
            return;
        if (GetLeague(id) is { } league)
        {
            OnLeagueDataRetrieved?.Invoke(league);
            return;
        }

        OnLeagueDataRetrieveFailed?.Invoke();
        ScheduleNewLeaguesRequest([id]);
    }

    /// <summary>Fetches one league again, after a delay that lets the server finish the change.</summary>
    public void RequestLeagueDataUpdate(string leagueId)
    {
        if (leagueId.Length > 0)
            StartRoutine(UpdateLater(leagueId));
    }

    public void EmptyCacheAndRequestNewLeagues(IEnumerable<string> ids)
    {
        cachedLeagues.Clear();
        SendGetLeaguesHttpMessage(force: true, ids);
    }

    /// <summary>Skips empty ids and, unless forced, cached leagues.</summary>
    public void SendGetLeaguesHttpMessage(bool force, IEnumerable<string> ids) =>
        SendHttpLeagues([.. ids.Where(id => id.Length > 0 && (force || GetLeague(id) is null))]);

    public void SendHttpLeagues(IReadOnlyCollection<string> ids)
    {
        if (ids.Count == 0 || PlayerData.UserInfo.TeamId.Length == 0)
            return;
        Network.GetMessage<GetLeaguesHttpMessage>()?.Send(ids);
        OnGetLeaguesSent?.Invoke();
    }

    IEnumerator UpdateLater(string leagueId)
    {
        yield return Wait.Seconds(UpdateDelaySeconds);
        SendHttpLeagues([leagueId]);
        OnLeagueUpdateRequested?.Invoke(leagueId);
    }

    void OnLeaguesReceived(HttpClientResponse response)
    {
        foreach (var league in Network.GetMessage<GetLeaguesHttpMessage>()?.Parse(response.Data)?.Leagues_.Values ?? [])
            if (league.ConvertToClientLeague(out var data))
                Store(data);

        foreach (var league in cachedLeagues.ToArray())
            OnLeagueDataRetrieved?.Invoke(league);
        if (cachedLeagues.Count == 0)
            return;
        Stop(waitForMatches);
        waitForMatches = StartRoutine(WaitForMatches());
    }

    void Store(LeagueData data)
    {
        var index = cachedLeagues.FindIndex(known => data is WorldLeagueData ? known is WorldLeagueData : known.LeagueName == data.LeagueName && known.Id == data.Id);
        if (index < 0)
            cachedLeagues.Add(data);
        else
            cachedLeagues[index] = data;
    }

    /// <summary>Waits for the matches, because the home page would appear empty without them.</summary>
    IEnumerator WaitForMatches()
    {
        if (Managers.Get<MatchesManager>()?.GetMatches().Count == 0)
            yield return Wait.Seconds(WAIT_FOR_MATCHES_TIMEOUT);
        NotifyAllLeaguesRetrieved();
    }

    void OnMatchesResponseReceived()
    {
        if (!waitForMatches.IsRunning())
            return;
        Stop(waitForMatches);
        NotifyAllLeaguesRetrieved();
    }

    void NotifyAllLeaguesRetrieved()
    {
        OnAllLeaguesRetrieved?.Invoke(cachedLeagues);
        ((ILeagues)this).OnLeaguesReady?.Invoke();
        RequestPlayerLeagues();
    }

    /// <summary>Requests the missing leagues after a delay, which grows while any are still missing.</summary>
    void ScheduleNewLeaguesRequest(List<string> missing)
    {
        if (missing.Count == 0)
        {
            intervals.Reset();
            return;
        }

        if (retry.IsRunning())
            Stop(retry);
        else if (!intervals.TryToSelectNext())
            intervals.TryToSelectNext();
        retry = StartRoutine(RetryRequest(missing));
    }

    IEnumerator RetryRequest(List<string> missing)
    {
        yield return Wait.Seconds(intervals.Seconds);
        if (missing.TrueForAll(id => GetLeague(id) is not null))
            intervals.Reset();
        SendGetLeaguesHttpMessage(force: false, missing);
    }

    void OnTeamDataUpdated(TeamData team, UpdateCase updateCase)
    {
        if (team.Id.Length == 0 || team.Id != PlayerData.UserInfo.TeamId || team.LeagueIDs.Count == 0)
            return;
        var isNewTeam = updateCase is UpdateCase.TeamJoin or UpdateCase.TeamCreate;
        var mayHaveNewLeagues = updateCase is UpdateCase.NewData or UpdateCase.Update;
        if (isNewTeam || (mayHaveNewLeagues && team.LeagueIDs.Any(id => GetLeague(id) is null)))
            EmptyCacheAndRequestNewLeagues(team.LeagueIDs);
    }

    void OnTeamChanged(TeamData team)
    {
        if (team.LeagueIDs.Count > 0)
            EmptyCacheAndRequestNewLeagues(team.LeagueIDs);
    }

    /// <summary>The next session fetches all leagues again. A routine of this one must not complete its start-up.</summary>
    void OnDisconnection(string reason)
    {
        cachedLeagues.Clear();
        intervals.Reset();
        StopAll();
    }

    void OnMatchEnded(LeagueEvent.Types.MatchEnded ended)
    {
        if (GetLeague(ended.LeagueId) is not { } league || league.GetLeagueDayDataForMatch(ended.MatchId)?.DayMatches is not { } matches)
            return;
        var i = matches.FindIndex(match => match.Id == ended.MatchId);
        if (matches[i] is not MatchScheduleData scheduled)
            return;
        matches[i] = scheduled.ConvertToScore(ended.MatchScore?.Team2Score ?? 0, ended.MatchScore?.Team1Score ?? 0);
        OnLeagueChanged?.Invoke(league);
    }

    void OnRanksUpdated(LeagueEvent.Types.RanksUpdate update)
    {
        if (GetLeague(update.LeagueId) is not { } league)
            return;
        foreach (var rank in update.RanksUpdated)
            if (league.Ranks.FindIndex(known => known.TeamId == rank.Team?.Id) is >= 0 and var i)
                league.Ranks[i] = new TeamRankData(rank);
        OnLeagueChanged?.Invoke(league);
    }

    void OnScoreboardRegistered(LeagueEvent.Types.ScoreboardRegistered update)
    {
        if (cachedLeagues.OfType<WorldLeagueData>().FirstOrDefault() is { } ranking && ranking.UpdateData(update))
            OnLeagueChanged?.Invoke(ranking);
    }
}

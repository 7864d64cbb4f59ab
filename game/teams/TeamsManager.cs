using System.Diagnostics.CodeAnalysis;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.Tutorial;
using Varnu.Teams;
using HttpReply = Varnu.Teams.HttpMessage;

namespace Gridora.Teams;

/// <summary>
/// Holds the player's team and a cache of recently viewed teams. A requested team is delivered through
/// <see cref="OnTeamDataUpdated"/>, at once if cached and again whenever it changes. Joining and creating teams is in
/// TeamsManager.Membership.cs.
/// </summary>
public sealed partial class TeamsManager : BaseManager, IDependantModule
{
    /// <summary>Why <see cref="OnTeamDataUpdated"/> was raised.</summary>
    [Flags]
    public enum TeamUpdateCase : uint
    {
        /// <summary>A team was added to the cache.</summary>
        NewData = 1,

        /// <summary>The data was refreshed, with no visible change.</summary>
        Update = 2,

        /// <summary>A request was answered from the cache.</summary>
        CachedData = 4,

        /// <summary>The name or crest has changed, or the player's team was edited.</summary>
        EditedTeamData = 8,

        /// <summary>The status of the player's join request has changed.</summary>
        ApplicationStatus = 16,
        TeamJoin = 32,
        TeamCreate = 64,
        PlayerKick = 128,
        ChangeRole = 256,
        ModerationEvent = PlayerKick | ChangeRole,
    }

    const int TeamIDLength = 40;
    const int MaxCachedTeams = 99;

    /// <summary>The minimum number of seconds between two requests for the same team.</summary>
    const float RequestInterval = 0.25f;

    /// <summary>Null until fetched, and for a player without a team.</summary>
    public TeamData? JoinedTeam { get; private set; }

    /// <summary>Ordered from the least to the most recently stored.</summary>
    public List<TeamData> OtherTeams { get; } = [];

    /// <summary>Raised when the player has moved from one team to another.</summary>
    public event Action<TeamData>? OnTeamChanged;

    public event Action<TeamData, TeamUpdateCase>? OnTeamDataUpdated;

    /// <summary>Raised when the name, crest or description of the player's team has changed.</summary>
    public event Action? OnPlayerTeamEdited;

    public event Action? OnGetPlayerTeamProfileSent;

    public event Action? OnGetPlayerTeamProfileReceived;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(GR_TutorialManager), typeof(MatchesManager)];

    public void Enable()
    {
        Managers.Get<GR_TutorialManager>()!.OnTutorialComplete += RefreshJoinedTeam;
        Managers.Get<MatchesManager>()!.OnMatchesReceived += RequestTeamsInVisibleMatches;
        PlayerData.OnUserLoginChange += ClearJoinedTeam;
    }

    public void Disable()
    {
        Managers.Get<GR_TutorialManager>()!.OnTutorialComplete -= RefreshJoinedTeam;
        Managers.Get<MatchesManager>()!.OnMatchesReceived -= RequestTeamsInVisibleMatches;
        PlayerData.OnUserLoginChange -= ClearJoinedTeam;
    }

    protected override void OnStarted()
    {
        SubscribeToMembershipMessages();
        Network.SubscribeToResponse<GetPlayerTeamProfileMessage>(m => OnPlayerTeamProfileReceived(m.TeamResponse.Success));
        Network.SubscribeToResponse<GetOtherTeamProfileHttpMessage>(OnOtherTeamProfileReceived);
        Network.SubscribeToResponse<DivisionUpdateMessage>(m => JoinedTeam?.UpdateDivision(m.TeamEvent.DivisionUpdate));
        Network.SubscribeToResponse<KickPlayerMessage>(m => OnJoinedTeamChanged(m.TeamEvent.TeamUpdate, TeamUpdateCase.PlayerKick));
        Network.SubscribeToResponse<ChangePlayerRoleMessage>(m => OnJoinedTeamChanged(m.TeamEvent.TeamUpdate, TeamUpdateCase.ChangeRole));
        Network.SubscribeToResponse<EditTeamDetailsMessage>(m =>
        {
            if (OnJoinedTeamChanged(m.TeamEvent.TeamUpdate, TeamUpdateCase.EditedTeamData))
                OnPlayerTeamEdited?.Invoke();
        });
        PlayerData.OnUserInfoReceive += OnUserInfoReceive;
        PlayerData.OnUserLevelUp += OnUserLevelUp;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnUserInfoReceive -= OnUserInfoReceive;
        PlayerData.OnUserLevelUp -= OnUserLevelUp;
    }

    /// <summary>Returns the cached team, or null. After a kick the joined team is only a fallback, because it is no longer updated.</summary>
    public TeamData? GetTeamData(string? teamId)
    {
        if (string.IsNullOrEmpty(teamId))
            return null;
        var other = OtherTeams.FindLast(team => team.Id == teamId);
        return JoinedTeam?.Id == teamId && (other is null || PlayerData.UserInfo.TeamId.Length > 0) ? JoinedTeam : other;
    }

    /// <summary>Whether the id can belong to a team on the server.</summary>
    public static bool TeamIdIsValid([NotNullWhen(true)] string? teamId) => !string.IsNullOrWhiteSpace(teamId) && teamId.Length >= TeamIDLength;

    public bool IsYourTeammate(string playerId) => JoinedTeam is { Id.Length: > 0 } team && team.IsPartOfThisTeam(playerId);

    public static List<ClubTeamPlayerData> ConvertTeamPlayersToClubTeamPlayers(IEnumerable<TeamPlayerData> players, bool areRookies) =>
        [.. players.Select(player => new ClubTeamPlayerData(player, areRookies))];

    /// <summary>
    /// Raises the event with the cached team, and fetches the team if it is missing or stale. Returns true if it was missing.
    /// </summary>
    public bool RequestTeamData(string? teamId) => RequestTeamData(teamId, refreshes: true);

    /// <summary>Like <see cref="RequestTeamData(string)"/>, but accepts stale data.</summary>
    public bool RequestOutdatedTeamData(string? teamId) => RequestTeamData(teamId, refreshes: false);

    /// <summary>
    /// Like <see cref="RequestOutdatedTeamData"/>, and also gets the cached team. The tutorial opponent needs no request.
    /// </summary>
    public bool TryToGetOutdatedTeamData(string? teamId, [NotNullWhen(true)] out TeamData? team)
    {
        if (teamId?.Contains("tutorial") == true)
        {
            team = new TeamData(Databases.GetSetting<TutorialSettings>().TutorialMatch.OtherTeam.ToTeam());
            return true;
        }

        team = GetTeamData(teamId);
        RequestOutdatedTeamData(teamId);
        return team is not null;
    }

    /// <summary>Fetches the team now, whatever its age.</summary>
    public void ForceTeamDataUpdate(TeamData? team)
    {
        if (team is null)
            return;
        team.LastUpdate = DateTime.MinValue;
        RequestTeamData(team.Id);
    }

    public void ForceJoinedTeamRefresh() => SendGetPlayerTeamProfileRequest(PlayerData.UserInfo.TeamId);

    /// <summary>Requests every team in the matches of the player's team.</summary>
    public void RequestTeamsInVisibleMatches()
    {
        foreach (var id in Managers.Get<MatchesManager>()!.GetMatches().SelectMany(match => new[] { match.FirstTeamId, match.SecondTeamId }).Distinct().ToList())
            RequestTeamData(id);
    }

    public void SendGetPlayerTeamProfileRequest(string? teamId)
    {
        if (!TeamIdIsValid(teamId) || !TryToRequestId(teamId, typeof(GetPlayerTeamProfileMessage), RequestInterval))
            return;
        Network.GetMessage<GetPlayerTeamProfileMessage>()?.Send(teamId);
        OnGetPlayerTeamProfileSent?.Invoke();
    }

    public void SendGetOtherTeamProfileHttpRequest(string? teamId)
    {
        if (TeamIdIsValid(teamId) && TryToRequestId(teamId, typeof(GetOtherTeamProfileHttpMessage), RequestInterval))
            Network.GetMessage<GetOtherTeamProfileHttpMessage>()?.Send(teamId);
    }

    public void JoinTeam(TeamData team, TeamUpdateCase updateCase)
    {
        SetJoinedTeam(team);
        OnTeamDataUpdated?.Invoke(team, updateCase);
        OnPlayerTeamJoin?.Invoke(team.Id);
    }

    /// <summary>Caches a team. It replaces its earlier entry or, if the cache is full, the oldest entry.</summary>
    public void AddOrUpdateOtherTeamsData(TeamData team)
    {
        var updateCase = TeamUpdateCase.NewData;
        if (OtherTeams.Find(known => known.Id == team.Id) is { } old)
        {
            if (!TryToGetTeamUpdateCase(old, team, out updateCase))
                return;
            team.TeamApplicationStatus ??= old.TeamApplicationStatus;
            OtherTeams.Remove(old);
        }
        else if (OtherTeams.Count == MaxCachedTeams)
            OtherTeams.RemoveAt(0);

        OtherTeams.Add(team);
        OnTeamDataUpdated?.Invoke(team, updateCase);
    }

    /// <summary>Classifies the replacement of one record by another. Returns false if neither has an id.</summary>
    public static bool TryToGetTeamUpdateCase(TeamData old, TeamData team, out TeamUpdateCase updateCase)
    {
        updateCase = (old.Id, team.Id) switch
        {
            ("", "") => TeamUpdateCase.Update,
            ("", _) => TeamUpdateCase.NewData,
            (_, "") => TeamUpdateCase.CachedData,
            _ => old.Name == team.Name && old.LogoName == team.LogoName ? TeamUpdateCase.Update : TeamUpdateCase.EditedTeamData,
        };
        return old.Id.Length > 0 || team.Id.Length > 0;
    }

    bool RequestTeamData(string? teamId, bool refreshes)
    {
        if (!TeamIdIsValid(teamId))
            return false;
        var known = GetTeamData(teamId);
        if (known is null || refreshes && known.UpdateIsRequired())
        {
            if (teamId == PlayerData.UserInfo.TeamId)
                SendGetPlayerTeamProfileRequest(teamId);
            else
                SendGetOtherTeamProfileHttpRequest(teamId);
        }

        if (known is not null)
            OnTeamDataUpdated?.Invoke(known, TeamUpdateCase.CachedData);
        return known is null;
    }

    void SetJoinedTeam(TeamData team)
    {
        var old = JoinedTeam;
        JoinedTeam = team;
        if (old is not null && old.Id != team.Id)
            OnTeamChanged?.Invoke(team);
    }

    void OnPlayerTeamProfileReceived(Success success)
    {
        if (success.Team is not { Id.Length: > 0 } received)
            return;
        // A late response may be about the player's previous team. But if the player's profile names the received team, somebody
        // else has moved the player there.
        if (JoinedTeam is null || JoinedTeam.Id == received.Id || received.Id == PlayerData.UserInfo.TeamId)
            SetJoinedTeam(new TeamData(received));
        OnTeamDataUpdated?.Invoke(JoinedTeam!, TeamUpdateCase.Update);
        OnGetPlayerTeamProfileReceived?.Invoke();
        RemoveRequestedId(JoinedTeam!.Id, typeof(GetPlayerTeamProfileMessage));
    }

    void OnOtherTeamProfileReceived(HttpClientResponse response)
    {
        if (Parse<GetOtherTeamProfileHttpMessage>(response)?.Success?.TeamResponse is not { Id.Length: > 0 } received || received.Id == PlayerData.UserInfo.TeamId)
            return;
        var team = new TeamData(received);
        AddOrUpdateOtherTeamsData(team);
        if (!team.IsOpen)
            RequestTeamApplicationStatus(team.Id);
        RemoveRequestedId(team.Id, typeof(GetOtherTeamProfileHttpMessage));
    }

    /// <summary>Returns true if the update was about the player's team.</summary>
    bool OnJoinedTeamChanged(TeamUpdate update, TeamUpdateCase updateCase)
    {
        if (update.Team is not { Id.Length: > 0 } team || team.Id != JoinedTeam?.Id)
            return false;
        JoinedTeam = new TeamData(team);
        OnTeamDataUpdated?.Invoke(JoinedTeam, updateCase);
        return true;
    }

    void OnUserInfoReceive(UserInfoData info)
    {
        // The player was kicked while disconnected.
        if (info.TeamId.Length == 0)
            ClearJoinedTeam();
        // The start-up waits for this reply, and that of a request on the previous connection is lost.
        RemoveRequestedId(info.TeamId, typeof(GetPlayerTeamProfileMessage));
        SendGetPlayerTeamProfileRequest(info.TeamId);
    }

    void OnUserLevelUp(ClientLevelUp levelUp) => RefreshJoinedTeam();

    void RefreshJoinedTeam() => ForceTeamDataUpdate(JoinedTeam);

    void ClearJoinedTeam() => JoinedTeam = null;

    static HttpReply? Parse<T>(HttpClientResponse response) where T : TeamsHttpMessage => Network.GetMessage<T>()?.Parse(response.Data);
}

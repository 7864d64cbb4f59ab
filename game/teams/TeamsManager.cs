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
/// The player's own team, and the teams that were looked at last. Whoever needs a team asks for it here, and hears of it by
/// <see cref="OnTeamDataUpdated"/>: now, and whenever it changes. How players come into teams is in the other file of this
/// class.
/// </summary>
public sealed partial class TeamsManager : BaseManager, IDependantModule
{
    /// <summary>Why a team is told about.</summary>
    [Flags]
    public enum TeamUpdateCase : uint
    {
        /// <summary>Another team is known now.</summary>
        NewData = 1,

        /// <summary>Fresh data that look the same.</summary>
        Update = 2,

        /// <summary>Somebody has asked, and this is what is known.</summary>
        CachedData = 4,

        /// <summary>It has another name or crest, or the own team was edited.</summary>
        EditedTeamData = 8,

        /// <summary>The player's request to join it stands otherwise.</summary>
        ApplicationStatus = 16,
        TeamJoin = 32,
        TeamCreate = 64,
        PlayerKick = 128,
        ChangeRole = 256,
        ModerationEvent = PlayerKick | ChangeRole,
    }

    const int TeamIDLength = 40;
    const int MaxCachedTeams = 99;

    /// <summary>Seconds within which the same team is not asked for again.</summary>
    const float RequestInterval = 0.25f;

    /// <summary>None until it was fetched, and for a player without a team.</summary>
    public TeamData? JoinedTeam { get; private set; }

    /// <summary>The one stored last stands last.</summary>
    public List<TeamData> OtherTeams { get; } = [];

    /// <summary>The player has left one team for another.</summary>
    public Action<TeamData>? OnTeamChanged { get; set; }

    public Action<TeamData, TeamUpdateCase>? OnTeamDataUpdated { get; set; }

    /// <summary>The own team has got another name, crest or description.</summary>
    public Action? OnPlayerTeamEdited { get; set; }

    public Action? OnGetPlayerTeamProfileSent { get; set; }

    public Action? OnGetPlayerTeamProfileReceived { get; set; }

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(GR_TutorialManager), typeof(MatchesManager)];

    public void Enable()
    {
        Managers.Get<GR_TutorialManager>()!.OnTutorialComplete += RefreshJoinedTeam;
        Managers.Get<MatchesManager>()!.OnMatchesReceived += RequestTeamsInVisibleMatches;
        PlayerData.OnUserLoginChange += ForgetJoinedTeam;
    }

    public void Disable()
    {
        Managers.Get<GR_TutorialManager>()!.OnTutorialComplete -= RefreshJoinedTeam;
        Managers.Get<MatchesManager>()!.OnMatchesReceived -= RequestTeamsInVisibleMatches;
        PlayerData.OnUserLoginChange -= ForgetJoinedTeam;
    }

    protected override void OnStarted()
    {
        FollowMembership();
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

    /// <summary>What is known of the team.</summary>
    public TeamData? GetTeamData(string? teamId) => string.IsNullOrEmpty(teamId) ? null
        : JoinedTeam?.Id == teamId ? JoinedTeam
        : OtherTeams.FindLast(team => team.Id == teamId);

    /// <summary>Whether it is worth asking the server.</summary>
    public static bool TeamIdIsValid([NotNullWhen(true)] string? teamId) => !string.IsNullOrWhiteSpace(teamId) && teamId.Length >= TeamIDLength;

    public bool IsYourTeammate(string playerId) => JoinedTeam is { Id.Length: > 0 } team && team.IsPartOfThisTeam(playerId);

    public static List<ClubTeamPlayerData> ConvertTeamPlayersToClubTeamPlayers(IEnumerable<TeamPlayerData> players, bool areRookies) =>
        [.. players.Select(player => new ClubTeamPlayerData(player, areRookies))];

    /// <summary>Tells what is known, and fetches the team if that is nothing or old. True when nothing is known yet.</summary>
    public bool RequestTeamData(string? teamId) => RequestTeamData(teamId, refreshes: true);

    /// <summary>The same, but what is known may be of any age.</summary>
    public bool RequestOutdatedTeamData(string? teamId) => RequestTeamData(teamId, refreshes: false);

    /// <summary>The same, and gives what is known at once. The opponent in the tutorial is known without asking.</summary>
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

    /// <summary>Asks for everybody whom the own team plays.</summary>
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

    /// <summary>Remembers a team, in the place of what was known of it or of the team that nobody has looked at for longest.</summary>
    public void AddOrUpdateOtherTeamsData(TeamData team)
    {
        var updateCase = TeamUpdateCase.NewData;
        if (OtherTeams.Find(known => known.Id == team.Id) is { } old)
        {
            updateCase = old.Name == team.Name && old.LogoName == team.LogoName ? TeamUpdateCase.Update : TeamUpdateCase.EditedTeamData;
            team.TeamApplicationStatus ??= old.TeamApplicationStatus;
            OtherTeams.Remove(old);
        }
        else if (OtherTeams.Count == MaxCachedTeams)
            OtherTeams.RemoveAt(0);

        OtherTeams.Add(team);
        OnTeamDataUpdated?.Invoke(team, updateCase);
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
        // An answer that was long on its way may be about the team before this one. But where the player's own record
        // names another team, somebody else has moved the player there.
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

    /// <summary>True when the news were about the own team.</summary>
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
        // Sent away while there was no line.
        if (info.TeamId.Length == 0)
            ForgetJoinedTeam();
        SendGetPlayerTeamProfileRequest(info.TeamId);
    }

    void OnUserLevelUp(ClientLevelUp levelUp) => RefreshJoinedTeam();

    void RefreshJoinedTeam() => ForceTeamDataUpdate(JoinedTeam);

    void ForgetJoinedTeam() => JoinedTeam = null;

    static HttpReply? Parse<T>(HttpClientResponse response) where T : TeamsHttpMessage => Network.GetMessage<T>()?.Parse(response.Data);
}

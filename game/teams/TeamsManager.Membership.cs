using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Player;
using Varnu.Teams;
using Failure = Varnu.Teams.Failure;
using HttpFailure = Varnu.Teams.HttpFailure;
using Managers = Gridora.Core.Managers;
using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;

namespace Gridora.Teams;

/// <summary>How players find, found and join teams, and invite others. Answers come as events.</summary>
public sealed partial class TeamsManager
{
    const int DefaultCreationCost = 20;
    const int LowestDivision = 10;

    /// <summary>Found teams that are not shown yet, because it is not known of each whether the player has asked to join it.</summary>
    List<string> lastAvailableTeamsReceived = [];

    public Action? OnPlayerTeamJoinRequest { get; set; }

    /// <summary>The player is in this team now.</summary>
    public Action<string>? OnPlayerTeamJoin { get; set; }

    /// <summary>The team will decide whether the player may join.</summary>
    public Action? OnPlayerTeamApplicationSent { get; set; }

    /// <summary>Somebody else has joined a team: the player's id, and the team's.</summary>
    public Action<string, string>? OnOtherPlayerTeamJoin { get; set; }

    /// <summary>The request's id, the team's, and how it stands.</summary>
    public Action<string, string, Status>? OnJoinRequestStatusReceived { get; set; }

    /// <summary>Every team that was found.</summary>
    public Action<List<TeamData>>? OnAvailableTeamsReceived { get; set; }

    /// <summary>The teams to choose from, once all is known that their rows show.</summary>
    public Action<List<TeamData>>? OnCompleteJoinableTeamsDataReceived { get; set; }

    public Action<Failure.Types.Reason>? OnPlayerTeamJoinFail { get; set; }

    public Action<string>? OnTeamCreated { get; set; }

    /// <summary>The name of the reason.</summary>
    public Action<string>? OnTeamCreationFailed { get; set; }

    public Action? OnFriendInvitedToTheTeam { get; set; }

    public Action? OnInviteSuccess { get; set; }

    /// <summary>In gold.</summary>
    public static int GetTeamCreationCost() => ConfigurationManager.Handler<GenericsReader>().GetInt("createTeamProductQuantity", DefaultCreationCost);

    /// <summary>Looks for teams whose names hold the text, or for any.</summary>
    public void RequestAvailableTeams(string filter = "") => Network.GetMessage<JoinableTeamsHttpMessage>()?.Send(filter);

    public void RequestCreationTeam(string name, string description, uint logo, bool isOpen, uint minLevel) =>
        Network.GetMessage<CreateTeamMessage>()?.Send(name, description, logo, isOpen, minLevel);

    public void RequestJoinTeam(string teamId)
    {
        OnPlayerTeamJoinRequest?.Invoke();
        Network.GetMessage<UserJoinTeamMessage>()?.Send(teamId);
    }

    public void RequestTeamApplicationStatus(string teamId) => Network.GetMessage<JoinRequestStatusMessage>()?.Send(teamId);

    public void RequestTeamApplicationCancel(string requestId) => Network.GetMessage<JoinRequestCancelMessage>()?.Send(requestId);

    public void SendTeamApplicationApproval(string requestId, bool approved) =>
        Network.GetMessage<JoinRequestApprovalMessage>()?.Send(requestId, approved);

    public void SendTeamInvite(string playerId)
    {
        Network.GetMessage<TeamInviteMessage>()?.Send(playerId);
        OnFriendInvitedToTheTeam?.Invoke();
    }

    public void SendAcceptInvite(string teamId, string notificationId) => Network.GetMessage<AcceptInviteMessage>()?.Send(teamId, notificationId);

    public void SendDeclineInvite(string teamId, string notificationId) => Network.GetMessage<DeclineInviteMessage>()?.Send(teamId, notificationId);

    /// <summary>What is known of these teams.</summary>
    public List<TeamData> GetTeamsData(IEnumerable<string> teamIds) => [.. teamIds.Select(GetTeamData).OfType<TeamData>()];

    void FollowMembership()
    {
        Network.SubscribeToResponse<CreateTeamMessage>(m => OnTeamEntered(m.TeamResponse.Success, TeamUpdateCase.TeamCreate));
        Network.SubscribeToResponse<CreateTeamFailureMessage>(m => OnTeamCreationFailed?.Invoke(m.TeamResponse.Failure.Reason.ToString()));
        Network.SubscribeToResponse<UserJoinTeamMessage>(m => OnTeamEntered(m.TeamResponse.Success, TeamUpdateCase.TeamJoin));
        Network.SubscribeToResponse<UserJoinTeamFailureMessage>(m => OnPlayerTeamJoinFail?.Invoke(m.TeamResponse.Failure.Reason));
        Network.SubscribeToResponse<JoinTeamApplicationMessage>(_ => OnPlayerTeamApplicationSent?.Invoke());
        Network.SubscribeToResponse<JoinTeamEventMessage>(m => OnPlayerJoined(m.TeamEvent.JoinUpdate));
        Network.SubscribeToResponse<TeamInviteMessage>(_ => OnInviteSuccess?.Invoke());
        Network.SubscribeToResponse<JoinRequestStatusMessage>(m => OnApplicationStatusReceived(m.JoinRequestStatusResponse));
        Network.SubscribeToResponse<JoinableTeamsHttpMessage>(OnJoinableTeamsReceived);
    }

    void OnTeamEntered(Success success, TeamUpdateCase how)
    {
        if (success.Team is not { Id.Length: > 0 } team)
            return;
        if (how == TeamUpdateCase.TeamCreate)
            OnTeamCreated?.Invoke(team.Id);
        JoinTeam(new TeamData(team), how);
    }

    void OnPlayerJoined(JoinTeamUpdate update)
    {
        if (update.UserId != PlayerData.UserInfo.UserId)
            OnOtherPlayerTeamJoin?.Invoke(update.UserId, update.TeamId);
    }

    void OnApplicationStatusReceived(JoinRequestStatusResponse response)
    {
        if (response.TeamId.Length == 0)
            return;
        OnJoinRequestStatusReceived?.Invoke(response.RequestId, response.TeamId, response.Type);
        if (OtherTeams.FindLast(team => team.Id == response.TeamId) is not { } team)
            return;
        team.TeamApplicationStatus = new TeamApplicationStatusData(response.RequestId, response.Type);
        OnTeamDataUpdated?.Invoke(team, TeamUpdateCase.ApplicationStatus);
        ShowJoinableTeamsWhenComplete();
    }

    void OnJoinableTeamsReceived(HttpClientResponse response)
    {
        var reply = Parse<JoinableTeamsHttpMessage>(response);
        if (reply?.Success is null && reply?.Failure is not { Reason: HttpFailure.Types.Reason.NotFound })
            return;
        var teams = (reply.Success?.TeamsResponse?.Values ?? []).Select(team => new TeamData(team)).ToList();
        foreach (var team in teams)
        {
            AddOrUpdateOtherTeamsData(team);
            if (!team.IsOpen)
                RequestTeamApplicationStatus(team.Id);
        }

        OnAvailableTeamsReceived?.Invoke(teams);

        // A team below the lowest division plays nowhere.
        var lowest = Managers.Get<DivisionsManager>()?.GetLowerDivision() ?? LowestDivision;
        lastAvailableTeamsReceived = [.. teams.Where(team => team.Id.Length > 0 && team.Division <= lowest).Select(team => team.Id)];
        if (lastAvailableTeamsReceived.Count == 0)
            OnCompleteJoinableTeamsDataReceived?.Invoke([]);
        else
            ShowJoinableTeamsWhenComplete();
    }

    void ShowJoinableTeamsWhenComplete()
    {
        var teams = GetTeamsData(lastAvailableTeamsReceived);
        // Nobody asks to join the team that he is in, so it never gets a status.
        if (teams.Count == 0 || teams.Exists(team => !team.IsOpen && team.TeamApplicationStatus is null && team != JoinedTeam))
            return;
        lastAvailableTeamsReceived = [];
        OnCompleteJoinableTeamsDataReceived?.Invoke(teams);
    }
}

using Gridora.Config;
using Gridora.Connection;
using Gridora.Player;
using Varnu.Teams;
using Failure = Varnu.Teams.Failure;
using HttpFailure = Varnu.Teams.HttpFailure;
using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;

namespace Gridora.Teams;

/// <summary>Searching for, creating and joining teams, and inviting players. Responses are raised as events.</summary>
public sealed partial class TeamsManager
{
    const int DefaultCreationCost = 20;

    /// <summary>Search results that are held back until the player's application status is known for each of them.</summary>
    List<string> lastAvailableTeamsReceived = [];

    /// <summary>The response to a join request does not name the team.</summary>
    string lastRequestedTeamId = "";

    public event Action? OnPlayerTeamJoinRequest;

    /// <summary>Raised with the team id when the player has joined a team.</summary>
    public event Action<string>? OnPlayerTeamJoin;

    /// <summary>Raised when the join request is waiting for the team's approval.</summary>
    public event Action? OnPlayerTeamApplicationSent;

    /// <summary>Raised with the player id and the team id when another player has joined a team.</summary>
    public event Action<string, string>? OnOtherPlayerTeamJoin;

    /// <summary>Raised with the team id.</summary>
    public event Action<string>? OnJoinRequestStatusRequested;

    /// <summary>Raised with the request id, the team id and the status.</summary>
    public event Action<string, string, Status>? OnJoinRequestStatusReceived;

    /// <summary>Raised with all search results.</summary>
    public event Action<List<TeamData>>? OnAvailableTeamsReceived;

    /// <summary>Raised with the joinable teams, once all data that their rows show has arrived.</summary>
    public event Action<List<TeamData>>? OnCompleteJoinableTeamsDataReceived;

    public event Action<Failure.Types.Reason>? OnPlayerTeamJoinFail;

    public event Action<string>? OnTeamCreated;

    /// <summary>Raised with the name of the failure reason.</summary>
    public event Action<string>? OnTeamCreationFailed;

    public event Action? OnFriendInvitedToTheTeam;

    public event Action? OnInviteSuccess;

    /// <summary>In gold.</summary>
    public static int GetTeamCreationCost() => ConfigurationManager.Handler<GenericsReader>().GetInt("createTeamProductQuantity", DefaultCreationCost);

    /// <summary>Searches for teams whose names contain the filter; an empty filter matches any team.</summary>
    public void RequestAvailableTeams(string filter = "") => Network.GetMessage<JoinableTeamsHttpMessage>()?.Send(filter);

    public void RequestCreationTeam(string name, string description, uint logo, bool isOpen, uint minLevel) =>
        Network.GetMessage<CreateTeamMessage>()?.Send(name, description, logo, isOpen, minLevel);

    public void RequestJoinTeam(string teamId)
    {
        lastRequestedTeamId = teamId;
        OnPlayerTeamJoinRequest?.Invoke();
        Network.GetMessage<UserJoinTeamMessage>()?.Send(teamId);
    }

    public void RequestTeamApplicationStatus(string teamId)
    {
        OnJoinRequestStatusRequested?.Invoke(teamId);
        Network.GetMessage<JoinRequestStatusMessage>()?.Send(teamId);
    }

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

    /// <summary>Returns those of the teams that are cached.</summary>
    public List<TeamData> GetTeamsData(IEnumerable<string> teamIds) => [.. teamIds.Select(GetTeamData).OfType<TeamData>()];

    void SubscribeToMembershipMessages()
    {
        Network.SubscribeToResponse<CreateTeamMessage>(m => OnTeamEntered(m.TeamResponse.Success, TeamUpdateCase.TeamCreate));
        Network.SubscribeToResponse<CreateTeamFailureMessage>(m => OnTeamCreationFailed?.Invoke(m.TeamResponse.Failure.Reason.ToString()));
        Network.SubscribeToResponse<UserJoinTeamMessage>(m => OnTeamEntered(m.TeamResponse.Success, TeamUpdateCase.TeamJoin));
        Network.SubscribeToResponse<UserJoinTeamFailureMessage>(m => OnPlayerTeamJoinFail?.Invoke(m.TeamResponse.Failure.Reason));
        Network.SubscribeToResponse<JoinTeamApplicationMessage>(_ => OnApplicationSent());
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

    void OnApplicationSent()
    {
        OnPlayerTeamApplicationSent?.Invoke();
        RequestTeamApplicationStatus(lastRequestedTeamId);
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
        CheckJoinableTeams();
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

        // A team below the lowest division is not in any league.
        var listed = teams.FindAll(team => team.Id.Length > 0 && team.Division <= DivisionLookup.Lowest);
        lastAvailableTeamsReceived = listed.ConvertAll(team => team.Id);
        if (listed.TrueForAll(team => team.IsOpen))
            InvokeJoinableTeamsReceived(GetTeamsData(lastAvailableTeamsReceived));
    }

    /// <summary>Completes the search once every closed team among its results has an application status.</summary>
    void CheckJoinableTeams()
    {
        var teams = GetTeamsData(lastAvailableTeamsReceived);
        // The player's own team never gets an application status.
        if (teams.Count > 0 && teams.TrueForAll(team => team.IsOpen || team.TeamApplicationStatus is not null || team == JoinedTeam))
            InvokeJoinableTeamsReceived(teams);
    }

    void InvokeJoinableTeamsReceived(List<TeamData> teams)
    {
        lastAvailableTeamsReceived = [];
        OnCompleteJoinableTeamsDataReceived?.Invoke(teams);
    }
}

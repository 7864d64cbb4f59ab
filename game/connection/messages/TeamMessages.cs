/*
 * Exchanges team events, team requests and chat with the server. TcpMessages lists many of these
 * classes under just two cases, TeamEvent and TeamResponse, so the selectors decide whom a message
 * concerns: each returns null unless it finds its own part. TeamModerationMessage tells events
 * apart by context, TeamRequestMessage tells successes apart by request, and TeamFailureMessage
 * tells failures apart by reason. Send reports no outcome; success and failure arrive later, in
 * different classes. Approving or cancelling a join request and posting a chat message only send.
 */
using Varnu.Teams;
using Context = Varnu.Teams.TeamUpdate.Types.Context;
using Reason = Varnu.Teams.Failure.Types.Reason;
using Req = Varnu.Teams.Success.Types.Req;

namespace Gridora.Connection;

// Team events

public sealed class MatchActionUpdateMessage() : FromServerTcpMessage<MatchActionUpdate>(m => m.TeamEvent?.MatchActionUpdate);

public sealed class MatchEndMessage() : FromServerTcpMessage<MatchEndUpdate>(m => m.TeamEvent?.MatchUpdate);

public sealed class JoinTeamEventMessage() : FromServerTcpMessage<JoinTeamUpdate>(m => m.TeamEvent?.JoinUpdate);

/// <summary>Receives a new chat message; <see cref="NewChatMessage"/> sends one.</summary>
public sealed class GetNewChatMessage() : FromServerTcpMessage<NewTeamChatMessage>(m => m.TeamEvent?.NewChatMessage);

public sealed class TeamLeagueUpdateMessage() : FromServerTcpMessage<LeagueUpdate>(m => m.TeamEvent?.LeagueUpdate);

public sealed class GetMatchProceedingUpdate() : FromServerTcpMessage<MatchProceedingUpdate>(m => m.TeamEvent?.MatchProceedingUpdate);

public sealed class DivisionUpdateMessage() : FromServerTcpMessage<DivisionUpdate>(m => m.TeamEvent?.DivisionUpdate);

public sealed class TeammateOnlineUpdateMessage() : FromServerTcpMessage<PlayerOnlineUpdate>(m => m.TeamEvent?.PlayerOnlineUpdate);

public sealed class TeammateOfflineUpdateMessage() : FromServerTcpMessage<PlayerOfflineUpdate>(m => m.TeamEvent?.PlayerOfflineUpdate);

public sealed class DayPassedUpdateMessage() : FromServerTcpMessage<DayPassedUpdate>(m => m.TeamEvent?.DayPassedUpdate);

/// <summary>A change that a member makes to the team; all members are notified.</summary>
public abstract class TeamModerationMessage(Context context)
    : FromServerTcpMessage<TeamEvent>(m => m.TeamEvent?.TeamUpdate?.Context == context ? m.TeamEvent : null);

/// <summary>
/// Send asks for the removal, and the TeamEvent with context Kick arrives here afterwards. The
/// selector checks the context only, not the player, so a listener must find out from the event
/// whom it concerns.
/// </summary>
public sealed class KickPlayerMessage() : TeamModerationMessage(Context.Kick)
{
    public void Send(string playerId) => InternalSend(new() { KickPlayerRequest = new() { PlayerId = playerId } });
}

public sealed class EditTeamDetailsMessage() : TeamModerationMessage(Context.Update)
{
    /// <summary>
    /// The initializer adds the items to the repeated field, so the sequence is read here, before
    /// sending, and must be neither null nor contain null.
    /// </summary>
    public void Send(string teamId, IEnumerable<UpdateTeamData> data) =>
        InternalSend(new() { UpdateTeamRequest = new() { TeamId = teamId, Data = { data } } });
}

public sealed class ChangePlayerRoleMessage() : TeamModerationMessage(Context.ChangeRole)
{
    public void Send(string playerId, ChangePlayerRole role) =>
        InternalSend(new() { ChangePlayerRoleRequest = new() { PlayerId = playerId, Role = role } });
}

// Requests. They share one response type, which names either the request or the reason for a failure.

public abstract class TeamRequestMessage(Req request)
    : FromServerTcpMessage<TeamResponse>(m => m.TeamResponse?.Success?.Req == request ? m.TeamResponse : null);

/// <summary>
/// Passes on the bare Failure if its reason is in the list. The request is not checked, so the
/// reason alone decides: TeamFull reaches UserJoinTeamFailureMessage, and NotEligible reaches
/// CreateTeamFailureMessage. Keep the lists of the subclasses disjoint, or one failure reaches two
/// classes. A reason that is in no list gives null in all of them.
/// </summary>
public abstract class TeamFailureMessage(params Reason[] reasons)
    : FromServerTcpMessage<Failure>(m => m.TeamResponse?.Failure is { } failure && reasons.Contains(failure.Reason) ? failure : null);

/// <summary>
/// A join request has three outcomes in three classes: success arrives here, a pending approval in
/// JoinTeamApplicationMessage, and a refusal in UserJoinTeamFailureMessage.
/// </summary>
public sealed class UserJoinTeamMessage() : TeamRequestMessage(Req.JoinTeam)
{
    public void Send(string teamId) => InternalSend(new() { JoinTeamRequest = new() { TeamId = teamId } });
}

/// <summary>The response when a join request needs the team's approval.</summary>
public sealed class JoinTeamApplicationMessage()
    : FromServerTcpMessage<Return>(m => m.TeamResponse?.Return is { Text: Return.Types.Text.JoinRequestPending } answer ? answer : null);

public sealed class UserJoinTeamFailureMessage() : TeamFailureMessage(
    Reason.TeamFull, Reason.TeamAlreadyJoined, Reason.TeamAlreadyJoinedInSeason, Reason.TeamNotFound, Reason.NotPermitted);

public sealed class CreateTeamMessage() : TeamRequestMessage(Req.CreateTeam)
{
    /// <summary>
    /// The country is taken from the own player and is not the caller's choice. Name, description
    /// and country fall back to empty strings because protobuf string fields throw on null.
    /// </summary>
    public void Send(string? name, string? description, uint logo, bool isOpen, uint minLevel) => InternalSend(new()
    {
        CreateTeamRequest = new()
        {
            Name = name ?? "",
            Description = description ?? "",
            Logo = new() { Bg = logo },
            Country = OwnPlayer?.CountryCode ?? "",
            IsOpen = isOpen,
            MinLevel = minLevel,
        },
    });
}

public sealed class CreateTeamFailureMessage()
    : TeamFailureMessage(Reason.NotEligible, Reason.TeamNameNotPermitted, Reason.TeamDescriptionNotPermitted);

public sealed class ResignTeamMessage() : TeamRequestMessage(Req.ResignTeam)
{
    public void Send(string teamId) => InternalSend(new() { ResignTeamRequest = new() { TeamId = teamId } });
}

public sealed class GetPlayerTeamProfileMessage() : TeamRequestMessage(Req.GetTeamProfile)
{
    public void Send(string teamId) => InternalSend(new() { GetTeamProfileRequest = new() { TeamId = teamId } });
}

public sealed class TeamInviteMessage() : TeamRequestMessage(Req.InvitePlayer)
{
    public void Send(string playerId) => InternalSend(new() { InvitePlayerRequest = new() { PlayerId = playerId } });
}

/// <summary>
/// Accepting and declining send the same InviteResponse request and differ only in its Type. The
/// answers differ in Req: AcceptInvite comes here, and RejectInvite goes to DeclineInviteMessage.
/// </summary>
public sealed class AcceptInviteMessage() : TeamRequestMessage(Req.AcceptInvite)
{
    public void Send(string teamId, string notificationId) => InternalSend(new()
    {
        InviteResponse = new() { Type = InviteResponse.Types.Type.Accept, TeamId = teamId, NotificationId = notificationId },
    });
}

public sealed class DeclineInviteMessage() : TeamRequestMessage(Req.RejectInvite)
{
    public void Send(string teamId, string notificationId) => InternalSend(new()
    {
        InviteResponse = new() { Type = InviteResponse.Types.Type.Reject, TeamId = teamId, NotificationId = notificationId },
    });
}

public sealed class GetUserCareersMessage() : TeamRequestMessage(Req.GetCareers)
{
    public void Send(string userId) => InternalSend(new() { GetCareersRequest = new() { UserId = userId } });
}

public sealed class GetUserTrophiesMessage() : TeamRequestMessage(Req.GetTrophies)
{
    public void Send(string userId) => InternalSend(new() { GetTrophiesRequest = new() { UserId = userId } });
}

/// <summary>
/// Checks Req like TeamRequestMessage does, but unwraps the Histories, so that listeners do not get
/// the whole TeamResponse.
/// </summary>
public sealed class GetClubHistoryMessage()
    : FromServerTcpMessage<Histories>(m => m.TeamResponse?.Success is { Req: Req.GetHistories } success ? success.Histories : null)
{
    public void Send(string teamId) => InternalSend(new() { GetHistoriesRequest = new() { TeamId = teamId } });
}

/// <summary>
/// Unwraps its payload as GetClubHistoryMessage does. Both answers are a Success under the same
/// case, so the check of Req keeps them apart.
/// </summary>
public sealed class GetClubHallOfFameMessage()
    : FromServerTcpMessage<HallOfFame>(m => m.TeamResponse?.Success is { Req: Req.GetHallOfFame } success ? success.HallOfFame : null)
{
    public void Send(string teamId) => InternalSend(new() { GetHallOfFameRequest = new() { TeamId = teamId } });
}

// Requests to join a closed team

public sealed class JoinRequestStatusMessage() : FromServerTcpMessage<JoinRequestStatusResponse>(m => m.JoinRequestStatusResponse)
{
    public void Send(string teamId) => InternalSend(new() { JoinRequestStatusRequest = new() { TeamId = teamId } });
}

/// <summary>
/// Answers a player's request to join, named by the request's id and not the player's. It has no
/// selector, which is why the registry lists it under None.
/// </summary>
public sealed class JoinRequestApprovalMessage : BaseTcpMessage
{
    public void Send(string requestId, bool approved) => InternalSend(new()
    {
        JoinRequestResponseRequest = new()
        {
            RequestId = requestId,
            Type = approved ? JoinRequestResponse.Types.Status.Accepted : JoinRequestResponse.Types.Status.Refused,
        },
    });
}

public sealed class JoinRequestCancelMessage : BaseTcpMessage
{
    public void Send(string requestId) => InternalSend(new() { JoinRequestCancelRequest = new() { RequestId = requestId } });
}

// The team's chat

public sealed class GetOldChatMessages() : TeamRequestMessage(Req.GetChatMessages)
{
    /// <summary>Requests the chat messages before the given one.</summary>
    public void Send(string teamId, string lastMessage) =>
        InternalSend(new() { GetChatMessagesRequest = new() { TeamId = teamId, LastChatMessage = lastMessage } });
}

/// <summary>Sends a chat message. The sender receives it like everybody else, through <see cref="GetNewChatMessage"/>.</summary>
public sealed class NewChatMessage : BaseTcpMessage
{
    public void Send(string teamId, ChatMessage content) =>
        InternalSend(new() { SendChatMessageRequest = new() { TeamId = teamId, Message = content } });
}

/// <summary>Asks whether the player may request help from the team again.</summary>
public sealed class ChatRateLimiterMessage()
    : FromServerTcpMessage<GetRateLimiterChatMessageResponse>(m => m.GetRateLimiterChatMessageResponse)
{
    /// <summary>
    /// The type is fixed to MsgAssistance, and the question is asked for one match. SenderId is
    /// empty while there is no OwnPlayer; matchId has no such fallback, so it must not be null.
    /// </summary>
    public void Send(string matchId) => InternalSend(new()
    {
        GetRateLimiterChatMessageRequest = new()
        {
            Type = RateLimiterType.MsgAssistance,
            SenderId = OwnPlayer?.UserId ?? "",
            MatchId = matchId,
        },
    });
}

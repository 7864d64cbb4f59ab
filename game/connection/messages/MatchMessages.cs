/*
 * Carries the requests and server messages of matches, leagues, trainings, spins, minigames and
 * gifts. A Send method wraps its arguments in a FromClient and hands it to the TCP manager, which
 * drops it while disconnected. On the way back, most classes pass their base a delegate that
 * returns the payload or null, and null keeps the message from their subscribers. Several classes
 * read the same response type and divide it by content, so a change to one filter can leave a
 * response with two receivers or none.
 */
using Gridora.Core;
using Varnu.BattleEvents;
using Varnu.Lobby;
using Varnu.Slot;
using Varnu.Tournaments;

namespace Gridora.Connection;

// The server sends the same response for any match. SubscribeMatchMessage receives it for matches of the player's team,
// SpectateMatchMessage for all others.

public sealed class SubscribeMatchMessage() : FromServerTcpMessage<SubscribeMatchResponse>(m => FollowedMatch.Read(m, own: true))
{
    public void Send(string matchId) => InternalSend(new() { SubscribeMatchRequest = new() { MatchId = matchId } });
}

/// <summary>
/// Has no request of its own: SubscribeMatchMessage.Send asks for the match, and its owner is
/// determined only when the response arrives.
/// </summary>
public sealed class SpectateMatchMessage() : FromServerTcpMessage<SubscribeMatchResponse>(m => FollowedMatch.Read(m, own: false));

/// <summary>A response that names no match: the subscription was refused.</summary>
public sealed class SubscribeMatchFailureMessage()
    : FromServerTcpMessage<SubscribeMatchResponse>(m => m.SubscribeMatchResponse is { SubscribedMatch: null or { MatchId: "" } } refusal ? refusal : null);

/// <summary>
/// Unfiltered, so its subscribers also get the responses to subscriptions and the refusals.
/// </summary>
public sealed class UnsubscribeMatchMessage() : FromServerTcpMessage<SubscribeMatchResponse>(m => m.SubscribeMatchResponse)
{
    public void Send(string matchId) => InternalSend(new() { UnsubscribeMatchRequest = new() { MatchId = matchId } });
}

static class FollowedMatch
{
    /// <summary>
    /// Gives a response to exactly one side for a given state: if IsOwnMatch("m1") is true outside
    /// the academy tutorial, own: true returns the response and own: false returns null. The state
    /// is read anew on each call, so a later Parse of the same message can decide differently.
    /// </summary>
    public static SubscribeMatchResponse? Read(FromServer message, bool own)
    {
        // A missing match or an empty id ends here for both sides; SubscribeMatchFailureMessage
        // picks those up.
        if (message.SubscribeMatchResponse is not { SubscribedMatch.MatchId: { Length: > 0 } id } response)
            return null;
        // During the academy tutorial no match counts as the player's own.
        var isAtAcademy = Managers.Get<ITutorial>() is { IsInProgress: true, IsMinimalFtueEnabled: false };
        // Without an IMatches manager the comparison with true yields false, so the match counts
        // as someone else's and goes to SpectateMatchMessage.
        var isOwn = !isAtAcademy && Managers.Get<IMatches>()?.IsOwnMatch(id) == true;
        return isOwn == own ? response : null;
    }
}

/// <summary>
/// Returns the whole event instead of just the update, so handlers can still read its other fields.
/// </summary>
public sealed class ActionEventPointsMessage()
    : FromServerTcpMessage<ActionEvent>(m => m.ActionEvent is { PointsUpdate: not null } change ? change : null);

public sealed class ActionEventResultMessage()
    : FromServerTcpMessage<ActionEvent>(m => m.ActionEvent is { ResultUpdate: not null } change ? change : null);

public sealed class LeagueMatchEndedEventMessage() : FromServerTcpMessage<LeagueEvent.Types.MatchEnded>(m => m.LeagueEvent?.MatchEnded);

public sealed class LeagueRanksUpdatedEventMessage()
    : FromServerTcpMessage<LeagueEvent.Types.RanksUpdate>(m => m.LeagueEvent?.RanksUpdated);

public sealed class LeagueScoreboardRegisteredEventMessage()
    : FromServerTcpMessage<LeagueEvent.Types.ScoreboardRegistered>(m => m.LeagueEvent?.ScoreboardRegistered);

// Trainings

public sealed class EventUpdateMessage() : FromServerTcpMessage<Update>(m => m.EventUpdate);

public sealed class VisibleEventsMessage() : FromServerTcpMessage<VisibleEventsResponse>(m => m.VisibleEventsResponse)
{
    public void Send(string eventType) => InternalSend(new() { VisibleEventsRequest = new() { EventType = eventType } });
}

/// <summary>Does not receive failures.</summary>
public sealed class SubscribeEventMessage()
    : FromServerTcpMessage<SubscribeEventResponse>(m => m.SubscribeEventResponse is { Status: not null } response ? response : null)
{
    public void Send(string eventId) => InternalSend(new() { SubscribeEventRequest = new() { EventId = eventId } });
}

/// <summary>
/// The counterpart of SubscribeEventMessage: a response without a status comes here, one with a
/// status goes there.
/// </summary>
public sealed class SubscribeEventFailureMessage()
    : FromServerTcpMessage<SubscribeEventResponse>(m => m.SubscribeEventResponse is { Status: null } refusal ? refusal : null);

/// <summary>
/// Receives both kinds of subscription response, with or without a status. The request names no
/// event.
/// </summary>
public sealed class UnsubscribeEventMessage() : FromServerTcpMessage<SubscribeEventResponse>(m => m.SubscribeEventResponse)
{
    public void Send() => InternalSend(new() { UnsubscribeEventRequest = new() });
}

public sealed class TrainingLeaderboardMessage() : FromServerTcpMessage<ScoreboardResponse>(m => m.EventScoreboardResponse)
{
    public void Send(string eventId) => InternalSend(new() { EventScoreboardRequest = new() { EventId = eventId } });
}

public sealed class EnableTrainingRewardMessage : BaseTcpMessage
{
    public void Send(string eventId) => InternalSend(new() { EnableTrainingRewardRequest = new() { EventId = eventId } });
}

public sealed class DisableTrainingRewardMessage : BaseTcpMessage
{
    public void Send(string eventId) => InternalSend(new() { DisableTrainingRewardRequest = new() { EventId = eventId } });
}

// The play screen

public sealed class SlotMessage() : FromServerTcpMessage<SlotResponse>(m => m.SlotResponse)
{
    /// <summary>
    /// Absent ids become empty strings, because protobuf string fields throw when set to null.
    /// </summary>
    public void Send(uint multiplier, string? matchId, string? actionId, string? eventId) => InternalSend(new()
    {
        SlotRequest = new() { Multiplier = multiplier, MatchId = matchId ?? "", ActionId = actionId ?? "", EventId = eventId ?? "" },
    });
}

/// <summary>The wallet changes of a spin: its cost and its winnings.</summary>
public sealed class SlotWalletUpdateMessage()
    : FromServerTcpMessage<WalletUpdates>(m => m.SlotResponse?.Cards is { } cards ? WalletUpdates.Parser.ParseFrom(cards.Extension) : null);

/// <summary>
/// Also receives the responses to gifts, so subscribers must check which outcome they got.
/// </summary>
public sealed class MinigameMessage() : FromServerTcpMessage<MinigameResponse>(m => m.MinigameResponse)
{
    public void Send(string minigameId) => InternalSend(new() { MinigameRequest = new() { MinigameId = minigameId } });
}

/// <summary>The response arrives through <see cref="MinigameMessage"/>.</summary>
public sealed class GiftingMessage : BaseTcpMessage
{
    public void Send(string giftId, GiftingRequest.Types.Type type) => Send(giftId, "", type);

    /// <summary>
    /// The gift travels inside a MinigameRequest. With type Send it stays pending until a
    /// MinigameResponse brings a failure or a gift outcome; a response with another outcome does
    /// not settle it.
    /// </summary>
    public void Send(string giftId, string matchId, GiftingRequest.Types.Type type)
    {
        var request = new FromClient { MinigameRequest = new() { GiftingRequest = new() { GiftId = giftId, MatchId = matchId, Type = type } } };
        // A received gift that was not consumed is offered again: the inbox is fetched in every session.
        if (type == GiftingRequest.Types.Type.Send)
            SendUntilAnswered(request, m => m.MinigameResponse is { Failure: not null } or { Outcome.GiftingOutcome.Gift: not null });
        else
            InternalSend(request);
    }
}

/// <summary>The gift that a new player sends during the tutorial.</summary>
public sealed class FTUEGiftMessage : BaseTcpMessage
{
    /// <summary>
    /// Sent once only: unlike a gift sent through GiftingMessage, it is not repeated after a
    /// reconnection.
    /// </summary>
    public void Send(string playerId, FTUEGiftRequest.Types.GiftType type) =>
        InternalSend(new() { FtueGiftRequest = new() { RecipientId = playerId, GiftType = type } });
}

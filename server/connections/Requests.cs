/*
 * Maps each kind of client message to the code that answers it. Answer looks the message case up
 * in two tables: BeforeLogin first, then, only for a connection that has a player, Rules. An entry
 * either hands the matching part of the message to the class that owns the subject, builds a small
 * reply on the spot, sends a fixed reply made by Always, or does nothing through Ignore. The
 * tables are filled once and only read afterwards; what changes between calls lives in the
 * caller's world and connection.
 */
using Varnu.Lobby;
using Varnu.Teams;
using Ask = Gridora.FromClient.MsgOneofCase;
using ClubAsk = Varnu.Teams.Success.Types.Req;
using Timer = Varnu.Lobby.GameTimeoutEvent.Types.TimerState;

namespace Gridora.Server;

/// <summary>
/// Every request and the rule that answers it. Replies carry no number, and the client waits for most of them
/// without end: so whatever it asks gets exactly one answer, also when there is nothing to say yet.
/// </summary>
static class Requests
{
    /// <summary>
    /// The reason sent to a client that asks for something from Rules while its connection has no
    /// player yet.
    /// </summary>
    const Disconnect.Types.Reason Unexpected = Disconnect.Types.Reason.UnexpectedMessage;

    /// <summary>Open to everybody who is connected.</summary>
    static readonly Dictionary<Ask, Action<Caller, FromClient>> BeforeLogin = new()
    {
        [Ask.Ping] = (caller, ask) =>
        {
            // The pong carries the id of its ping. With the world's switch off the ping is dropped
            // without a reply, though the connection stays open.
            if (caller.World.Switches.AnswerPings) caller.Reply(new() { Pong = new() { Id = ask.Ping.Id } });
        },
        [Ask.Pong] = Ignore,
        [Ask.CreateSessionRequest] = (caller, ask) => Login.Open(caller, ask.CreateSessionRequest),
        [Ask.GameTimeoutEvent] = (caller, ask) => caller.Connection.Away = ask.GameTimeoutEvent.TimerState == Timer.Off,
        [Ask.MinimizeGameRequest] = Ignore,
        [Ask.UpdateLocaleInfoRequest] = Ignore,
        [Ask.FacebookReferralInviteList] = Ignore,
        [Ask.GenericReferrer] = Ignore,
        [Ask.RegisterPushNotificationsRecipient] = Ignore,
    };

    /// <summary>
    /// Reached only when the connection has a player id, so these handlers may use caller.Player,
    /// which needs one. Use Always where the reply is the same for everybody, and a lambda where it
    /// depends on the request: careers, trophies, histories and the hall of fame, for example, copy
    /// the requested id into an otherwise bare success. An index initializer does not reject
    /// duplicates: if a case is listed twice, the later entry silently replaces the earlier one. A
    /// case that is also in BeforeLogin never gets here.
    /// </summary>
    static readonly Dictionary<Ask, Action<Caller, FromClient>> Rules = new()
    {
        // The player
        [Ask.FtueRequest] = (caller, ask) => Tutorial.SavePhase(caller, ask.FtueRequest),
        [Ask.UsersOnlineRequest] = (caller, ask) => Presence.Answer(caller, ask.UsersOnlineRequest),
        [Ask.PlayerInfoRequest] = (caller, ask) => PlayerCards.Answer(caller, ask.PlayerInfoRequest),
        [Ask.UpdateNickName] = (caller, ask) => PlayerCards.Rename(caller, ask.UpdateNickName),
        [Ask.FriendsRequest] = Always(new() { FriendsResponse = new() }),
        [Ask.LinkAccountRequest] = (caller, ask) => Accounts.Link(caller, ask.LinkAccountRequest),

        // The shop
        [Ask.SoftPurchaseRequest] = (caller, ask) => GoldPurchases.Answer(caller, ask.SoftPurchaseRequest),
        [Ask.FreeRewardRequest] = (caller, _) => FreeGold.Answer(caller),
        [Ask.ValidateTransactionRequest] = (caller, ask) => Store.Validate(caller, ask.ValidateTransactionRequest),

        // Clubs
        [Ask.GetTeamProfileRequest] = (caller, ask) => ClubMessages.AnswerProfile(caller, ask.GetTeamProfileRequest),
        [Ask.JoinTeamRequest] = (caller, ask) => Clubs.Join(caller, ask.JoinTeamRequest),
        [Ask.CreateTeamRequest] = (caller, ask) => ClubCreation.Create(caller, ask.CreateTeamRequest),
        [Ask.ResignTeamRequest] = (caller, _) => Clubs.Resign(caller),
        [Ask.JoinRequestStatusRequest] = (caller, ask) => Applications.Answer(caller, ask.JoinRequestStatusRequest.TeamId),
        [Ask.JoinRequestCancelRequest] = (caller, ask) => Applications.Cancel(caller, ask.JoinRequestCancelRequest),
        [Ask.JoinRequestResponseRequest] = (caller, ask) => Applications.Decide(caller, ask.JoinRequestResponseRequest),
        [Ask.InvitePlayerRequest] = (caller, ask) => Invites.Send(caller, ask.InvitePlayerRequest),
        [Ask.InviteResponse] = (caller, ask) => Invites.Answer(caller, ask.InviteResponse),
        [Ask.KickPlayerRequest] = (caller, ask) => Moderation.Kick(caller, ask.KickPlayerRequest),
        [Ask.ChangePlayerRoleRequest] = (caller, ask) => Moderation.ChangeRole(caller, ask.ChangePlayerRoleRequest),
        [Ask.UpdateTeamRequest] = (caller, ask) => Moderation.Edit(caller, ask.UpdateTeamRequest),
        [Ask.GetCareersRequest] = (caller, ask) =>
            caller.Succeed(new() { Req = ClubAsk.GetCareers, Careers = new() { PlayerId = ask.GetCareersRequest.UserId } }),
        [Ask.GetTrophiesRequest] = (caller, ask) =>
            caller.Succeed(new() { Req = ClubAsk.GetTrophies, Trophies = new() { PlayerId = ask.GetTrophiesRequest.UserId } }),
        [Ask.GetHistoriesRequest] = (caller, ask) =>
            caller.Succeed(new() { Req = ClubAsk.GetHistories, Histories = new() { TeamId = ask.GetHistoriesRequest.TeamId } }),
        [Ask.GetHallOfFameRequest] = (caller, ask) =>
            caller.Succeed(new() { Req = ClubAsk.GetHallOfFame, HallOfFame = new() { TeamId = ask.GetHallOfFameRequest.TeamId } }),

        // Chat
        [Ask.GetChatMessagesRequest] = (caller, _) => caller.Succeed(new() { Req = ClubAsk.GetChatMessages }),
        [Ask.GetRateLimiterChatMessageRequest] =
            Always(new() { GetRateLimiterChatMessageResponse = new() { Type = RateLimiterType.MsgAssistance } }),

        // Matches
        [Ask.SubscribeMatchRequest] = (caller, ask) => Followers.Subscribe(caller, ask.SubscribeMatchRequest),
        [Ask.UnsubscribeMatchRequest] = (caller, ask) => Followers.Unsubscribe(caller, ask.UnsubscribeMatchRequest),
        [Ask.SlotRequest] = Always(new() { SlotResponse = new() { Failure = new() } }),
        [Ask.MinigameRequest] = Always(new() { MinigameResponse = new() { Failure = new() } }),

        // Training
        [Ask.VisibleEventsRequest] = Always(new() { VisibleEventsResponse = new() }),
        [Ask.SubscribeEventRequest] = Always(new() { SubscribeEventResponse = new() { Failure = new() } }),
        [Ask.EventScoreboardRequest] = Always(new() { EventScoreboardResponse = new() { Failure = new() } }),
        [Ask.EnableTrainingRewardRequest] = Ignore,
        [Ask.DisableTrainingRewardRequest] = Ignore,
        [Ask.FtueGiftRequest] = Ignore,

        // Rewards
        [Ask.GetUncollectedRewardRequest] = (caller, ask) => RewardBox.List(caller, ask.GetUncollectedRewardRequest),
        [Ask.CollectRewardRequest] = (caller, ask) => RewardBox.Collect(caller, ask.CollectRewardRequest),
        [Ask.GetUncollectedLiveRewardRequest] = (caller, ask) => LiveReward.Answer(caller, ask.GetUncollectedLiveRewardRequest),
        [Ask.CollectLiveRewardRequest] = (caller, ask) => LiveReward.Collect(caller, ask.CollectLiveRewardRequest),
        [Ask.DailyRewardRequest] =
            Always(new() { DailyRewardResponse = new() { Failure = DailyRewardResponse.Types.Failure.NotEligible } }),
        [Ask.SeasonTrackRequest] = Always(new() { SeasonTrackResponse = new() { Response = new() } }),
        [Ask.SeasonTrackClaimRequest] = Always(new() { SeasonTrackClaimResponse = new() { Failure = STFailure.NotEligible } }),
        [Ask.FriendsTrackRequest] = Always(new() { FriendsTrackResponse = new() { Response = new() { TrackState = new() } } }),
        [Ask.FriendsTrackClaimRequest] =
            Always(new() { FriendsTrackClaimResponse = new() { Failure = FriendsTrackClaimResponse.Types.FTFailure.NotEligible } }),

        // Inbox
        [Ask.NotificationRequest] = (caller, _) => Inbox.Answer(caller),
        [Ask.CollectNotificationRequest] =
            Always(new() { CollectNotificationResponse = new() { Failure = CollectNotificationResponse.Types.Failure.InvalidId } }),
    };

    /// <summary>
    /// Runs at most one rule per message. For example, a GetTeamProfileRequest sent before login is
    /// not in the first table and finds no player id, so the client is told to disconnect; the same
    /// message after login goes to ClubMessages.AnswerProfile.
    /// </summary>
    public static void Answer(Caller caller, FromClient ask)
    {
        // The order matters: the login request itself arrives without a player id, so the open
        // table must be tried before the login check, and that check must come before Rules. A
        // message whose case is None, because it holds no known request, matches neither table and
        // meets the same login check.
        if (BeforeLogin.TryGetValue(ask.MsgCase, out var rule)) rule(caller, ask);
        else if (caller.Connection.PlayerId == null) caller.Reply(new() { Disconnect = new() { Reason = Unexpected } });
        else if (Rules.TryGetValue(ask.MsgCase, out rule)) rule(caller, ask);
        else caller.World.Log($"{ask.MsgCase} has no answer yet");
    }

    /// <summary>
    /// Listing a case with this empty rule marks it as known. Without its entry, a Pong before
    /// login would get the client disconnected, and one after login would add a line to the log.
    /// </summary>
    static void Ignore(Caller caller, FromClient ask)
    {
    }

    /// <summary>
    /// The reply is built once, when the table is filled, and the returned rule hands that same
    /// object to each caller. Nothing may modify it after that, since it would change the answer
    /// for later callers and perhaps for messages still waiting in a queue. It also cannot contain
    /// anything taken from the request, which the rule discards.
    /// </summary>
    static Action<Caller, FromClient> Always(FromServer reply) => (caller, _) => caller.Reply(reply);
}

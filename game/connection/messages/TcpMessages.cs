using Case = Gridora.FromServer.MsgOneofCase;

namespace Gridora.Connection;

/// <summary>The registry of all TCP messages. Add a new message here so that it can be looked up by its class.</summary>
static class TcpMessages
{
    /// <summary>Keyed by the message case they receive, in dispatch order. Send-only messages are listed under <c>None</c>.</summary>
    public static Dictionary<Case, BaseTcpMessage[]> Create() => new()
    {
        // The session
        [Case.Ping] = [new PingMessage()],
        [Case.Pong] = [new PongMessage()],
        [Case.CreateSessionResponse] = [new CreateSessionMessage()],
        [Case.Disconnect] = [new DisconnectMessage()],
        [Case.ConfigurationInfo] = [new ConfigurationInfoMessage()],
        [Case.LinkAccountResponse] = [new LinkAccountMessage()],

        // The player
        [Case.LevelUp] = [new LevelUpMessage()],
        [Case.FtueResponse] = [new UpdateFTUEMessage()],
        [Case.WalletUpdates] = [new WalletUpdateMessage(), new EnergyRefillWalletUpdateMessage()],
        [Case.UpdateNickNameResponse] = [new ChangeNicknameMessage()],
        [Case.FriendsResponse] = [new FriendsMessage()],
        [Case.FriendEvent] = [new FriendOnlineUpdateMessage(), new FriendOfflineUpdateMessage()],
        [Case.UsersOnlineResponse] = [new UserOnlineMessage()],
        [Case.PlayerInfoResponse] = [new GetPlayerInfoMessage()],

        // Rewards and the shop
        [Case.NewRewardUpdate] = [new UserRewardMessage()],
        [Case.CollectRewardResponse] = [new CollectRewardMessage(), new WalletRewardUpdateMessage()],
        [Case.GetUncollectedRewardsResponse] = [new GetUncollectedRewardMessage()],
        [Case.GetUncollectedLiveRewardResponse] = [new GetUncollectedLiveRewardsMessage()],
        [Case.ValidateTransactionResponse] = [new ValidateTransactionMessage()],
        [Case.SoftPurchaseResponse] = [new SoftPurchaseMessage()],
        [Case.FreeRewardResponse] = [new FreeRewardCollectMessage()],
        [Case.DailyRewardResponse] = [new DailyRewardsMessage(), new WalletDailyRewardUpdateMessage()],
        [Case.UserReward] = [new RewardLinkMessage(), new WalletRewardLinkUpdateMessage()],
        [Case.SeasonTrackResponse] = [new GetSeasonTrackMessage()],
        [Case.SeasonTrackClaimResponse] = [new SeasonTrackClaimMessage(), new WalletSeasonTrackClaimUpdateMessage()],
        [Case.FriendsTrackResponse] = [new GetFriendsTrackMessage()],
        [Case.FriendsTrackClaimResponse] = [new FriendsTrackClaimMessage(), new WalletFriendsTrackClaimUpdateMessage()],

        // The team
        [Case.TeamEvent] =
        [
            new MatchActionUpdateMessage(), new MatchEndMessage(), new JoinTeamEventMessage(), new GetNewChatMessage(),
            new TeamLeagueUpdateMessage(), new GetMatchProceedingUpdate(), new DivisionUpdateMessage(), new KickPlayerMessage(),
            new EditTeamDetailsMessage(), new ChangePlayerRoleMessage(), new TeammateOnlineUpdateMessage(),
            new TeammateOfflineUpdateMessage(), new DayPassedUpdateMessage(),
        ],
        [Case.TeamResponse] =
        [
            new UserJoinTeamMessage(), new JoinTeamApplicationMessage(), new UserJoinTeamFailureMessage(), new CreateTeamMessage(),
            new CreateTeamFailureMessage(), new ResignTeamMessage(), new GetPlayerTeamProfileMessage(), new GetOldChatMessages(),
            new TeamInviteMessage(), new AcceptInviteMessage(), new DeclineInviteMessage(), new GetUserCareersMessage(),
            new GetUserTrophiesMessage(), new GetClubHistoryMessage(), new GetClubHallOfFameMessage(),
        ],
        [Case.JoinRequestStatusResponse] = [new JoinRequestStatusMessage()],
        [Case.GetRateLimiterChatMessageResponse] = [new ChatRateLimiterMessage()],

        // Matches and trainings
        [Case.SubscribeMatchResponse] = [new SubscribeMatchMessage(), new UnsubscribeMatchMessage(), new SpectateMatchMessage(), new SubscribeMatchFailureMessage()],
        [Case.ActionEvent] = [new ActionEventPointsMessage(), new ActionEventResultMessage()],
        [Case.LeagueEvent] =
        [
            new LeagueMatchEndedEventMessage(), new LeagueRanksUpdatedEventMessage(), new LeagueScoreboardRegisteredEventMessage(),
        ],
        [Case.EventUpdate] = [new EventUpdateMessage()],
        [Case.VisibleEventsResponse] = [new VisibleEventsMessage()],
        [Case.SubscribeEventResponse] = [new SubscribeEventMessage(), new UnsubscribeEventMessage(), new SubscribeEventFailureMessage()],
        [Case.EventScoreboardResponse] = [new TrainingLeaderboardMessage()],
        [Case.SlotResponse] = [new SlotMessage(), new SlotWalletUpdateMessage()],
        [Case.MinigameResponse] = [new MinigameMessage()],

        // The inbox
        [Case.NotificationResponse] = [new GetNotificationsListMessage()],
        [Case.Notification] = [new NotificationUpdateMessage()],
        [Case.CollectNotificationResponse] = [new CollectNotificationMessage(), new WalletNotificationClaimUpdateMessage()],

        [Case.None] =
        [
            new TimeoutStateMessage(), new MinimizeGameMessage(), new UpdateLocaleInfoMessage(), new FacebookReferralMessage(),
            new GenericReferrerMessage(), new RemoteTokenMessage(), new CollectLiveRewardMessage(), new EnableTrainingRewardMessage(),
            new DisableTrainingRewardMessage(), new NewChatMessage(), new JoinRequestApprovalMessage(), new JoinRequestCancelMessage(),
            new GiftingMessage(), new FTUEGiftMessage(),
        ],
    };
}

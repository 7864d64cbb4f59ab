/*
 * Turns game events into analytics events. Some go straight out through Events; others first
 * collect values in a record such as facebookLoginData or a visit. Sources named in
 * DependenceManagers are followed from Enable to Disable, optional ones from OnStarted, and
 * screens call the On and Track methods directly. OnCreateSession is the centre: it sends what had
 * to wait for a session, loads the tutorial's progress and closes visits left open by a lost
 * connection. OnPaused passes background changes on to the visits.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Login;
using Gridora.MatchPlay;
using Gridora.Notifications;
using Gridora.Notifications.Local;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.SeasonPass;
using Gridora.Tutorial;

namespace Gridora.Analytics;

/// <summary>Decides when each analytics event is sent, and with which values. Screens call it; it also follows the managers' events.</summary>
public sealed partial class GR_Analytics : BaseManager, IDependantModule
{
    readonly ClientInitData clientInitData = new();
    readonly FacebookLoginData facebookLoginData = new();
    readonly SeasonData seasonData = new();
    Action? unsubscribe;
    bool isInBackground;
    bool sessionStarted;
    /// <summary>
    /// Set when the attribution arrives before the first session. OnCreateSession then sends the
    /// event and clears the flag.
    /// </summary>
    bool sendAdjustEventAtNextSession;
    /// <summary>
    /// Marks a popup impression that came before the first session; repeated ones merge into a
    /// single event.
    /// </summary>
    bool sendAttPopupImpression;

    public static GR_Analytics? Instance => Managers.Get<GR_Analytics>();

    /// <summary>
    /// Enable reads these managers without a null check, so they have to exist before it runs.
    /// </summary>
    public IReadOnlyList<Type> DependenceManagers { get; } =
        [typeof(GR_NotificationsManager), typeof(NetworkTcpBaseManager), typeof(GR_TutorialManager), typeof(GR_LaunchingNotifications)];

    static string CurrentPage => Managers.Get<UIStateDetector>()?.CurrentPage ?? "";

    static string PreviousPage => Managers.Get<UIStateDetector>()?.PreviousPage ?? "";

    static GR_NotificationsManager? Inbox => Managers.Get<GR_NotificationsManager>();

    static MatchesManager? Matches => Managers.Get<MatchesManager>();

    static RewardsManager? Rewards => Managers.Get<RewardsManager>();

    /// <summary>
    /// Pair each call with Disable. A second call in a row would add each handler twice and
    /// overwrite the action that removes the first set.
    /// </summary>
    public void Enable()
    {
        var (inbox, tutorial) = (Inbox!, Tutorial!);
        var (connection, launch) = (Managers.Get<NetworkTcpBaseManager>()!, GR_LaunchingNotifications.Instance!);
        inbox.NewNotificationReceived += Events.GameNotification;
        inbox.NotificationsReceived += OnNotificationsReceived;
        inbox.OnTeamInviteAcceptedByUser += OnTeamInviteAccepted;
        inbox.OnTeamInviteDeclinedByUser += OnTeamInviteDeclined;
        tutorial.OnNewStepStart += OnNewStepStart;
        launch.OnLaunchingNotificationReceived += OnLaunchingNotificationReceived;
        connection.OnDisconnection += OnDisconnection;
        PlayerData.OnUserWalletUpdate += OnUserWalletUpdate;
        // Captures the very objects subscribed to, so Disable detaches from them even if the
        // manager lookup would return something else by then. A handler added above needs its
        // counterpart here.
        unsubscribe = () =>
        {
            inbox.NewNotificationReceived -= Events.GameNotification;
            inbox.NotificationsReceived -= OnNotificationsReceived;
            inbox.OnTeamInviteAcceptedByUser -= OnTeamInviteAccepted;
            inbox.OnTeamInviteDeclinedByUser -= OnTeamInviteDeclined;
            tutorial.OnNewStepStart -= OnNewStepStart;
            launch.OnLaunchingNotificationReceived -= OnLaunchingNotificationReceived;
            connection.OnDisconnection -= OnDisconnection;
            PlayerData.OnUserWalletUpdate -= OnUserWalletUpdate;
        };
    }

    /// <summary>
    /// Does nothing before Enable. Running it twice is harmless, because removing an absent handler
    /// has no effect.
    /// </summary>
    public void Disable() => unsubscribe?.Invoke();

    /// <summary>Called when the analytics client has the user id and the session id of a new session.</summary>
    public void OnCreateSession()
    {
        // Has to come before the waiting attribution is sent: OnAdjustAttributionReceived checks
        // it, and would otherwise only set its flag again, which is then cleared, losing the
        // event.
        sessionStarted = true;
        ClientInitData.Send();
        SendClientInitSteps();
        if (sendAttPopupImpression)
            Events.NativeIdfaPopup();
        foreach (var visit in Visits)
            visit.OnUserLoggedIn();
        ftueData.LoadPersistence();
        if (sendAdjustEventAtNextSession)
            OnAdjustAttributionReceived();
        sendAttPopupImpression = sendAdjustEventAtNextSession = false;
        // A visit still running at this point was cut off by the lost connection, when
        // OnDisconnection took the closing state of the spin visits but sent none of them. It ends
        // here, and the calls for visits that aren't running return at once.
        OnActionExit(Disconnected);
        OnShopExit();
        OnMatchExit(Disconnected);
        OnTrainingActionExit(Disconnected);
    }

    public void OnAdjustAttributionReceived()
    {
        if (sessionStarted)
            Events.UaTracker(GR_Adjust.Instance?.AdjustAttribution ?? new());
        else
            sendAdjustEventAtNextSession = true;
    }

    public void TrackUserSawNativeIdfaPopup()
    {
        if (sessionStarted)
            Events.NativeIdfaPopup();
        else
            sendAttPopupImpression = true;
    }

    public void TrackUserInteractionWithNativeIdfaPopup(bool consentIsGiven) => Events.NativeIdfaPopup(consentIsGiven ? "allow" : "revoke");

    public void OnFacebookInviteFriends(int inviteNum) => Events.InviteFriend("facebook", CurrentPage, inviteNum);

    public void OnWhatsappInviteFriends() => Events.InviteFriend("whatsapp", CurrentPage);

    public void OnSlotGiftAction(string giftId, string receiverId, string receiverTeamId, string giftContent) =>
        Events.SlotGiftAction(giftId, receiverId, receiverTeamId, giftContent);

    public void OnGiftInteraction(NotificationGiftData gift) =>
        Events.GiftInteraction("slots", gift.GiftId, gift.SenderId, CurrentPage, [(gift.ProductId, (int)gift.Quantity)]);

    public void OnGiftInteraction(NotificationFacebookRewardData reward) =>
        Events.GiftInteraction("facebook_login", reward.Id, reward.SenderId, CurrentPage, reward.Rewards);

    /// <summary>Call it while the rewards manager still holds the reward.</summary>
    public void OnMatchRewardCollected(string matchId)
    {
        if (Rewards?.FindMatch(matchId) is { } match && Rewards.HasMatchRewards(matchId))
            Events.MatchRewardCollected(match, Rewards.GetMatchRewards(matchId, out _));
    }

    public void OnChatMessageSent(string type) => Events.Chat(type);

    public void OnDailyRewardsClaim(GR_DailyRewardsStatus status, IEnumerable<GR_DailyRewardsProductData> prizes) =>
        Events.DailyRewards(status.SetId, status.StepId, prizes);

    public void OnUserStartedLogInWithFacebook() => facebookLoginData.OnLoginStarted(CurrentPage);

    public void OnUserLoggedInWithFacebook() => facebookLoginData.OnLoggedIn();

    /// <summary>
    /// Also called by OnDisconnection, so a lost connection first looks like a logout; a handler
    /// added in OnStarted cancels it when a session is created.
    /// </summary>
    public void OnUserLoggingOut(string reason) => facebookLoginData.OnLoggingOut(CurrentPage, reason);

    public void OnUserLoggedOut() => facebookLoginData.OnLoggedOut();

    public void OnSeasonStatusReceived(SeasonStatusServerData status)
    {
        if (status.State == GR_SeasonManager.SeasonState.ACTIVE)
            SeasonData.SendFirstView(status.ID);
    }

    /// <summary>
    /// Notes the page at the start of the purchase, for the event that OnSeasonPassPurchased sends
    /// later from the same record.
    /// </summary>
    public void OnSeasonPassPurchasing() => seasonData.Placement = PreviousPage;

    public void OnSeasonPassPurchased(string productId) => seasonData.SendPurchase(productId);

    public void OnSeasonPassImpression(string type) => SeasonData.SendImpression(type);

    public void OnPromotionEvent(string? eventName, IReadOnlyDictionary<string, object>? parameters) => Events.Promotion(eventName, parameters);

    protected override void OnEnabled()
    {
        foreach (var visit in Visits)
            SubscribeUntilDisabled(() => PlayerPrefWrapper.OnSharedDataLoaded += visit.OnSharedDataLoaded, () => PlayerPrefWrapper.OnSharedDataLoaded -= visit.OnSharedDataLoaded);
    }

    /// <summary>Follows the sources that are optional, now that all of them have been created.</summary>
    protected override void OnStarted()
    {
        if (Managers.Get<StartupFlowManager>() is { } startup)
            startup.OnLoginWanted += OnLoginWanted;
        // A new session means the connection is back, so the logout begun by OnDisconnection is
        // withdrawn.
        if (Managers.Get<NetworkTcpBaseManager>() is { } connection)
            connection.OnSessionCreated += _ => facebookLoginData.CancelLogout();
        if (GR_SeasonManager.Get() is { } season)
        {
            season.OnSeasonPointsAdded += SeasonData.SendPointsFlow;
            season.OnSeasonRankUpgraded += SeasonData.SendRankUp;
        }

        if (Managers.Get<SlotsManager>() is { } slots)
        {
            slots.SlotMessageReceived += OnSlotResponseReceived;
            slots.OnEnergyMultiplierChanged += () => OnEnergyMultiplierChange(SlotsManager.CurrentEnergyMultiplierIndex);
        }

        FollowMinigames(actionData);
        FollowMinigames(trainingActionData);
    }

    protected override void OnPaused(bool paused)
    {
        isInBackground = paused;
        foreach (var visit in Visits)
            if (paused)
                visit.OnBackground();
            else
                visit.OnForeground();
        // On return the logins and shown reminders may have changed, so they are sent again.
        // Before the first session this is left to OnCreateSession.
        if (!paused && sessionStarted)
            SendClientInitSteps();
    }

    /// <summary>A window can be closed without having been minimised.</summary>
    protected override void OnQuit()
    {
        // Skips the call when the visits are already in the background, so they don't get
        // OnBackground twice in a row.
        if (!isInBackground)
            OnPaused(true);
    }

    /// <summary>
    /// Runs at each new session and at each return to the foreground after the first one. Only
    /// providers with a logged-in user are sent.
    /// </summary>
    static void SendClientInitSteps()
    {
        if (GR_Facebook.Instance is { IsLoggedIn: true } facebook)
        {
            Events.ExternalIdUpdate(ExternalId.FacebookId, facebook.UserId);
            Events.ExternalIdUpdate(ExternalId.FacebookIdForBusiness, facebook.TokenForBusiness);
        }

        if (AppleSignInWrapper.Instance is { IsLoggedIn: true } apple)
            Events.ExternalIdUpdate(ExternalId.AppleId, apple.UserId);
        if (GR_GoogleSignIn.Instance is { IsLoggedIn: true } google)
            Events.ExternalIdUpdate(ExternalId.GoogleId, google.UserId);
        // Leaves the method, so a step that doesn't need reminders has to go above.
        if (GR_LocalNotifications.Instance is not { } reminders)
            return;
        var (_, scheduled, scheduledAt) = reminders.GetTrackingData();
        // The value is the time since the reminder was due: scheduled 3600 seconds ago with a
        // delay of 600 gives 3000.
        foreach (var reminder in scheduled.Where(SystemNotifications.WasShown))
            Events.ReceivedPushNotification(reminder.MessageId, (long)((DateTimeUtils.GetCurrentTime() - scheduledAt).TotalSeconds - reminder.SecondsDelay));
        reminders.OnDataTracked();
    }

    static void OnTeamInviteAccepted(string teamId) => SendInviteInteractions(teamId, "Accepted");

    static void OnTeamInviteDeclined(string teamId) => SendInviteInteractions(teamId, "Declined");

    /// <summary>
    /// Sends one event for each invite of that team still in the inbox, so two invites from one
    /// team give two events, and no invite gives none.
    /// </summary>
    static void SendInviteInteractions(string teamId, string action)
    {
        foreach (var invite in Inbox!.GetAllNotifications().OfType<NotificationInviteData>().Where(invite => invite.SenderTeamId == teamId))
            Events.InviteInteraction(action, CurrentPage, invite);
    }

    void OnDisconnection(string reason)
    {
        // Takes the closing state at the moment of the loss; the visits themselves keep running
        // until OnCreateSession or a screen ends them.
        actionData.SetClosingState();
        trainingActionData.SetClosingState();
        OnUserLoggingOut(reason);
    }

    void OnLoginWanted(IdSource source)
    {
        if (source == IdSource.Facebook)
            OnUserStartedLogInWithFacebook();
    }

    void OnNotificationsReceived(IReadOnlyList<NotificationBaseData> notifications)
    {
        // Sent even for an empty list, with a count of 0, and before the events of the single
        // notifications.
        clientInitData.SendExtended(notifications.Count);
        foreach (var notification in notifications)
            Events.GameNotification(notification);
    }

    void OnLaunchingNotificationReceived(GR_LaunchingNotification notification) => clientInitData.NotificationId = notification.MessageId;
}

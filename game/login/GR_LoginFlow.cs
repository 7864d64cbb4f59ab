/*
 * Starts logins, connects with the credentials they obtain, and completes them when the server
 * confirms the session. Login and LoginWithLastUsedCredentials start a configured flow;
 * ServerLogin then stores the credentials, replaces LoginData and connects, and
 * BuildSessionRequest turns that data into the request. OnCreateSessionMessageReceived saves the
 * renewed tokens and finishes the flow. Two values can outlive a flow: queuedLogin, which waits
 * for the next session, and FinalFeedbackToShowAtSuccess, which waits for a page in the game.
 * Abort drops the notice but keeps the queue.
 */
using System.Collections;
using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Ui;
using Varnu.Lobby;

namespace Gridora.Login;

/// <summary>
/// Runs the game's logins, with a chosen provider or the last used credentials, and handles the server's session response.
/// </summary>
public sealed class GR_LoginFlow : LoginFlow, ILoginFlow
{
    public const string LogoutReason = "Logout";

    /// <summary>
    /// The source to log in with after the pending connection, or null if nothing waits. Only one
    /// is held, so a later request replaces an earlier one.
    /// </summary>
    IdSource? queuedLogin;

    LinkAccountHandler? linkAccountHandler;

    /// <summary>
    /// Starts as an empty object, so CurrentIdSource can be read before the first login.
    /// </summary>
    public LoginData LoginData { get; private set; } = new();

    public FinalFeedback FinalFeedbackToShowAtSuccess { get; set; }

    public LinkAccountHandler LinkAccountHandler => linkAccountHandler ??= new LinkAccountHandler(Managers.Get<NetworkTcpBaseManager>()!);

    public bool IsInitialized => Persistence.IsInitialized;

    public IdSource LastUsedIdSource => Persistence.LastUsedIdSource;

    public bool LastChoiceWasToBeLoggedOut => Persistence.LastChoiceWasToBeLoggedOut;

    public IdSource CurrentIdSource => LoginData.IdSource;

    /// <summary>Whether the player has an account open, though perhaps no connection.</summary>
    internal static bool IsInGame => UIWrapper.CurrentPage is not (null or UILoginPage);

    static GR_LoginFlowEventsManager? Events => Managers.Get<GR_LoginFlowEventsManager>();

    /// <summary>
    /// The current source counts without asking its provider. Another source counts only if its
    /// provider is logged in and that provider's user is saved as belonging to the current player.
    /// A Facebook user saved for a different player therefore gives false.
    /// </summary>
    public bool IsSignedIn(IdSource source) =>
        source == CurrentIdSource
        || (GetLoginIdSourceNetwork(source) is { IsLoggedIn: true } network && Persistence.IsOwner(source, network.UserId, GR_PlayerData.PersistentUserID));

    public void Login(IdSource source)
    {
        Events?.ShowWaitForConnectionUI?.Invoke();
        StartLoginFlow(LoginFlowConfigurator.IdSourceLogin(this), new LoginFlowState { LoginTarget = source, CurrentIdSource = CurrentIdSource });
    }

    /// <summary>Queues a login that starts once the pending connection has created its session.</summary>
    public void RequestLoginAtNextSessionState(IdSource source) => queuedLogin = source;

    public void LoginWithLastUsedCredentials()
    {
        // Skip this class's override, so that the pending account notice is kept.
        base.Abort();
        // The session response will start the queued login, so the connection in progress is left
        // alone.
        if (queuedLogin is not null && Network.Tcp is { IsConnecting: true })
            return;
        // The connection that the queued login waited for has failed. In the game, the next session restores the player's account first.
        if (queuedLogin is not null && !IsInGame)
        {
            StartQueuedLogin();
            return;
        }

        // Nothing has been saved to log in with, so the player enters as a guest.
        if (LastUsedIdSource == IdSource.None)
        {
            Login(IdSource.Guest);
            return;
        }

        Events?.ShowWaitForConnectionUI?.Invoke();
        StartLoginFlow(LoginFlowConfigurator.LastUsedCredential(this), new LoginFlowState());
    }

    /// <summary>
    /// Also drops the pending notice. A caller that must keep it calls base.Abort instead.
    /// </summary>
    public override void Abort()
    {
        FinalFeedbackToShowAtSuccess = FinalFeedback.None;
        base.Abort();
    }

    /// <summary>
    /// Unlike LogOutWithoutSaving, this also records the logout, so LastChoiceWasToBeLoggedOut
    /// stays true until ServerLogin resets it.
    /// </summary>
    public void LogOut()
    {
        Persistence.OnLogOut();
        Persistence.SaveWhetherUserChoseToBeLoggedOut(true);
        LogOutWithoutSaving();
        Events?.OnLogout?.Invoke();
    }

    public void LogOutWithoutSaving()
    {
        // Cleared before the disconnect, so that a login queued earlier cannot start after the
        // player has logged out.
        queuedLogin = null;
        GR_Analytics.Instance?.OnUserLoggingOut("");
        Network.Tcp?.Disconnect(LogoutReason);
        SignOutFromIdSourceNetworks();
        GR_Analytics.Instance?.OnUserLoggedOut();
        UIWrapper.OpenPage<UILoginPage>();
    }

    public void SignOutFromIdSourceNetworks()
    {
        LogOutOf(IdSource.Apple);
        LogOutOf(IdSource.Facebook);
        LogOutOf(IdSource.Google);
    }

    public void LogOutOf(IdSource source) => GetLoginIdSourceNetwork(source).LogOut();

    public void OnIncorrectLogin()
    {
        var isGuest = CurrentIdSource == IdSource.Guest;
        Persistence.OnIncorrectLogin(isGuest);
        // ClearDeletedLogin stands first in the condition so that it runs for every source, not
        // just for guests. If it returns true, no replacement notice is set.
        if (GR_AccountDeletion.Instance?.ClearDeletedLogin() != true && isGuest)
            FinalFeedbackToShowAtSuccess = new(FinalFeedback.Kind.GuestReplaced, IdSource.Guest);
    }

    /// <summary>Clears the login data of a player who is being deleted.</summary>
    public void ClearDataOnUserDeletion(string playerId)
    {
        GR_Analytics.Instance?.OnUserLoggingOut("UserDeletion");
        SignOutFromIdSourceNetworks();
        GR_Analytics.Instance?.OnUserLoggedOut();
        Persistence.SaveWhetherUserChoseToBeLoggedOut(true);
        Persistence.OnHostChanged(playerId);
    }

    public CreateSessionRequest BuildSessionRequest() => CreateSessionRequestBuilder.Build(LoginData);

    public void CheckFinalFeedbackPopup() => StartRoutine(ShowFinalFeedback());

    protected override void OnCreated()
    {
        base.OnCreated();
        // The provider objects must exist by now, which is why AccountsFeature is listed before
        // LoginFeature. A provider without an instance is skipped, and its entry stays as the base
        // class left it.
        if (GR_Facebook.Instance is { } facebook)
            LoginIdSources[IdSource.Facebook] = new Facebook(facebook);
        if (AppleSignInWrapper.Instance is { } apple)
            LoginIdSources[IdSource.Apple] = new Apple(apple);
        if (GR_GoogleSignIn.Instance is { } google)
            LoginIdSources[IdSource.Google] = new Google(google);
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);
        UIWrapper.OnPageShown += OnPageShown;
        if (Secrets.IsUnreadable)
            StartRoutine(UILoginPage.OpenPopupWhenShown<UIAccountUnreadablePopup>());
    }

    protected override void OnDestroyed()
    {
        Network.UnsubscribeFromResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);
        UIWrapper.OnPageShown -= OnPageShown;
    }

    /// <summary>Connects with the credentials that the login obtained. The session is requested once the connection is open.</summary>
    internal void ServerLogin(LoginFlowState state)
    {
        Persistence.SaveWhetherUserChoseToBeLoggedOut(false);
        Persistence.SaveSessionData(state.LoginTarget, state.ServerAuthenticationToken, state.AlternateToken);
        // CurrentIdSource still reads the previous LoginData here, so this comparison must come
        // before the assignment below.
        if (CurrentIdSource != state.LoginTarget)
            Managers.Get<SpriteCacheManager>()?.RemovePlayerAvatarFromCache(GR_PlayerData.PersistentUserID);
        // Only Apple supplies a refresh token. When there is one, it is sent in place of the
        // authentication token, which is then left empty.
        var refreshToken = state.LoginTarget == IdSource.Apple ? AppleSignInWrapper.Instance?.RefreshTokenString ?? "" : "";
        // AlternateToken is read back from Persistence, so SaveSessionData must have run before
        // this.
        LoginData = new LoginData
        {
            IdSource = state.LoginTarget,
            PushNotificationToken = RemoteNotifications.Token,
            AuthenticationToken = refreshToken.Length > 0 ? "" : state.ServerAuthenticationToken,
            RefreshToken = refreshToken,
            AlternateToken = Persistence.AlternateToken,
        };
        // Comes last, because the session request is built from LoginData and must find the new
        // credentials there.
        Network.Tcp!.Connect();
    }

    internal void HandleOngoingServerConnection(LoginFlowState state)
    {
        // The queued source survives the Abort below, and the session response starts it.
        RequestLoginAtNextSessionState(state.LoginTarget);
        Abort();
    }

    internal void AbortWithQueue()
    {
        queuedLogin = null;
        Abort();
    }

    internal void AbortAndLogOut()
    {
        Abort();
        LogOut();
    }

    internal void AbortToLoginPage()
    {
        UIWrapper.OpenPage<UILoginPage>();
        Abort();
    }

    /// <summary>Ends the login after the provider has been linked to the current account; the session continues.</summary>
    internal void TerminateWithoutChangingCredentials(LoginFlowState state)
    {
        // CurrentIdSource does not change here, so this saved owner is what lets IsSignedIn
        // recognise the newly linked provider.
        SaveOwner(state.LoginTarget);
        if (PlayerData.UserInfo.TeamId.Length > 0)
            UIWrapper.OpenPage<UIMainPage>();
        else
            UIWrapper.OpenTeamSelectionPage();
        // Must come before Abort, which clears the notice. The routine copies the notice before
        // its first wait.
        CheckFinalFeedbackPopup();
        Abort();
    }

    /// <summary>
    /// Signs out of the identities that do not belong to the current account, such as one that was chosen just before a login was
    /// interrupted.
    /// </summary>
    internal void SignOutOfOtherIdentities()
    {
        // The current source is kept in any case, because IsSignedIn is true for it.
        foreach (var (source, network) in LoginIdSources)
            if (network.IsLoggedIn && !IsSignedIn(source))
                network.LogOut();
    }

    /// <summary>Goes on after a reconnection that aborted the login while the player was choosing an identity.</summary>
    internal void OnInterruptedSignInEnded(LoginFlowState state)
    {
        var source = state.LoginTarget;
        // Nothing is left to continue if the player is out of the game, the provider has no login,
        // or the identity already belongs to this account. Otherwise the chosen identity is used:
        // queued if another login is running, or started at once.
        if (!IsInGame || !GetLoginIdSourceNetwork(source).IsLoggedIn || IsSignedIn(source))
        {
            SignOutOfOtherIdentities();
            if (IsInGame && !IsInProgress)
                LoginFlowConfigurator.ShowLoginErrorUI(state);
        }
        else if (IsInProgress)
            RequestLoginAtNextSessionState(source);
        else
            Login(source);
    }

    internal void OnIdentityChangeAnswered(LoginFlowState state, bool changes)
    {
        // Accepting prepares the notice for the restored account. Refusing clears both the notice
        // and the alternate token, so ServerLogin does not store that token.
        FinalFeedbackToShowAtSuccess = changes ? new(FinalFeedback.Kind.AccountRestored, state.LoginTarget) : FinalFeedback.None;
        if (!changes)
            state.AlternateToken = "";
    }

    void OnPageShown(UIPage page) => CheckFinalFeedbackPopup();

    /// <summary>Waits for the first page after the login, which closes all popups when it opens and then calls this again.</summary>
    IEnumerator ShowFinalFeedback()
    {
        if (!IsInGame)
            yield break;
        var (feedback, source) = FinalFeedbackToShowAtSuccess;
        // Cleared before the waits, so that a second call in the meantime finds no notice and does
        // not open the popup twice.
        FinalFeedbackToShowAtSuccess = FinalFeedback.None;
        if (feedback == FinalFeedback.Kind.None)
            yield break;
        yield return Wait.Until(() => UIWrapper.CurrentPage is not { IsEntering: true });
        // Wait one more frame, because the page's last rendered frame becomes the popup's backdrop.
        yield return null;
        // Set before the popup opens, so that the selected source is in place by then.
        Managers.Get<GR_NavigationManager>()?.SetSelectedSettingType(source);
        switch (feedback)
        {
            case FinalFeedback.Kind.AccountLinked:
                UIWrapper.OpenPopup<UIAccountLinkPopup>();
                break;
            case FinalFeedback.Kind.AccountRestored:
                UIWrapper.OpenPopup<UIAccountRestorationPopup>();
                break;
            case FinalFeedback.Kind.GuestReplaced:
                UIWrapper.OpenPopup<UIGuestReplacedPopup>();
                break;
        }
    }

    void OnCreateSessionMessageReceived(FromServer message)
    {
        // A response without a successful login is ignored here, and the flow is not finished.
        if (message.CreateSessionResponse.LoginSuccess is not { } success)
            return;
        LoginData = LoginData.UpdateTokens(success);
        // Saves the renewed tokens for the next login with last used credentials. For a guest, or
        // when the server sends no new alternate token, an empty one is stored.
        Persistence.SaveSessionData(
            LoginData.IdSource,
            LoginData.AuthenticationToken,
            LoginData.IdSource == IdSource.Guest ? "" : success.Account?.NewAlternateToken ?? "");
        FinishLoginFlow();
        SaveOwner(LoginData.IdSource);
        // This player now logs in through a provider, so the guest token saved for the same player
        // is removed.
        if (LoginData.IdSource != IdSource.Guest)
            Persistence.ClearGuestTokenOf(GR_PlayerData.PersistentUserID);
        if (success.Account?.NewRefreshToken is { Length: > 0 } refreshToken)
            GetLoginIdSourceNetwork(LoginData.IdSource).UpdateRefreshToken(refreshToken);
        Network.GetMessage<RemoteTokenMessage>()!.Send(LoginData.PushNotificationToken);
        // Returns before the clean-up below, which could sign out the very identity that the
        // queued login is about to use.
        if (queuedLogin is not null)
        {
            StartQueuedLogin();
            return;
        }

        SignOutOfOtherIdentities();
        if (GR_Facebook.Instance is { IsLoggedIn: true } facebook)
            facebook.RefreshPermissionsStatus();
    }

    /// <summary>
    /// Records which player the provider's user belongs to. IsSignedIn checks this pair later.
    /// </summary>
    void SaveOwner(IdSource source) => Persistence.SaveOwner(source, GetLoginIdSourceNetwork(source).UserId, GR_PlayerData.PersistentUserID);

    void StartQueuedLogin()
    {
        if (queuedLogin is not { } next)
            return;
        // Cleared before Login, so that the session this login creates does not start it again.
        queuedLogin = null;
        Login(next);
    }
}

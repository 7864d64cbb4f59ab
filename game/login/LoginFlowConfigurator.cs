/*
 * Connects steps into two graphs: one for a provider that the player chose, one for the automatic
 * login with stored credentials. A step's outcome selects the next step from its Successors, while
 * an ActionStep runs its action and goes on to DirectSuccessor. The steps share the flow and a
 * LoginFlowState, and reach the popups and the waiting UI through UIWrapper and the events
 * manager. Each method returns the first step of its graph.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Ui;
using static Gridora.Login.LoginResult;

namespace Gridora.Login;

/// <summary>Builds the step graphs of the logins. Each method creates its last step first, so read it from the bottom up.</summary>
static class LoginFlowConfigurator
{
    /// <summary>
    /// Looked up when a step runs, not while the graph is built. The steps that use it need a
    /// registered driver.
    /// </summary>
    static StartupFlowManager Startup => Managers.Get<StartupFlowManager>()!;

    static GR_LoginFlowEventsManager? Events => Managers.Get<GR_LoginFlowEventsManager>();

    /// <summary>
    /// A login with the provider that the player chose. During a session it may also link, restore or switch the account.
    /// </summary>
    public static LoginFlowStep IdSourceLogin(GR_LoginFlow flow)
    {
        var abortLogin = Do(_ => flow.AbortWithQueue());
        // Shows the message first, then signs out of the other identities, then aborts.
        var loginErrorUi = Do(ShowLoginErrorUI, Do(_ => flow.SignOutOfOtherIdentities(), abortLogin));
        var dismissConnectionUi = Do(_ => Events?.DismissWaitForConnectionUI?.Invoke(), abortLogin);
        // Sets the flag unconditionally, whereas the automatic login does so only in the Standard
        // context.
        var serverLogin = Do(_ => Startup.IsFirstPageDue = true, Do(flow.ServerLogin));
        var serverLogout = Do(_ => Network.Tcp!.Disconnect(GR_LoginFlow.LogoutReason), serverLogin);
        // For a confirmed switch from Google to Facebook, this logs out of Google, disconnects
        // with LogoutReason and then starts the server login.
        var logoutOldIdentity = Do(state => flow.LogOutOf(state.CurrentIdSource), serverLogout);
        // Logs out of LoginTarget only, so refusing a switch leaves CurrentIdSource alone.
        var logoutNewIdentity = Do(state => flow.LogOutOf(state.LoginTarget), dismissConnectionUi);

        // Follows a successful link. Guest, google and apple disconnect and log in to the server
        // again; facebook ends the flow with its credentials unchanged.
        var evaluatePreviousCredentials = new EvaluatePreviousCredentials(flow)
        {
            Successors =
            {
                ["guest"] = serverLogout,
                ["google"] = serverLogout,
                ["apple"] = serverLogout,
                ["facebook"] = Do(flow.TerminateWithoutChangingCredentials),
                [TimedOut] = loginErrorUi,
            },
        };
        var confirmIdentityChange = new AskPlayer(flow, Continue, AskForIdentityChange, flow.OnIdentityChangeAnswered)
        {
            Successors = { [Continue] = logoutOldIdentity, [Abort] = logoutNewIdentity },
        };
        // Either answer resets the final feedback. Consent aborts and logs out instead of going on
        // to the server login; refusal takes the same path as a refused identity change.
        var confirmLogoutAndTryAgain = new AskPlayer(flow, LogoutAndTryAgain, AskForLogout, (_, _) => flow.FinalFeedbackToShowAtSuccess = FinalFeedback.None)
        {
            Successors = { [LogoutAndTryAgain] = Do(_ => flow.AbortAndLogOut()), [Abort] = logoutNewIdentity },
        };
        var handleOngoingServerConnection = Do(flow.HandleOngoingServerConnection);
        // Skip leads straight to the server login, with no logout or disconnection in between.
        var linkAttempt = new LinkAttempt(flow)
        {
            Successors =
            {
                [OngoingServerConnection] = handleOngoingServerConnection,
                [Success] = evaluatePreviousCredentials,
                [Failure] = confirmIdentityChange,
                [NotLinkedToAnyAccount] = confirmLogoutAndTryAgain,
                [TimedOut] = loginErrorUi,
                [Abort] = loginErrorUi,
                [Skip] = serverLogin,
            },
        };
        return new IdSourceNetworkLogin(flow)
        {
            Successors = { [Success] = linkAttempt, [Failure] = loginErrorUi, [OngoingServerConnection] = handleOngoingServerConnection },
        };
    }

    /// <summary>An automatic login with the last used credentials.</summary>
    public static LoginFlowStep LastUsedCredential(GR_LoginFlow flow)
    {
        var abort = Do(_ => flow.AbortToLoginPage());
        // The |= keeps a flag that is already set: outside the Standard context, true stays true
        // and false stays false.
        var serverLogin = Do(_ => Startup.IsFirstPageDue |= Startup.Context == StartupFlowManager.ConnectionContext.Standard, Do(flow.ServerLogin));
        var idSourceNetworkLogin = new IdSourceNetworkLogin(flow)
        {
            Successors = { [Success] = serverLogin, [Failure] = abort, [OngoingServerConnection] = Do(flow.HandleOngoingServerConnection) },
        };
        var showWaitConnectionPanel = Do(_ => Events?.ShowWaitForConnectionUI?.Invoke(), idSourceNetworkLogin);
        // Runs ahead of the provider login so that LoginTarget is set by then.
        var setLoginTarget = Do(TakeLastUsedSource, showWaitConnectionPanel);
        // The five sources share one successor, since TakeLastUsedSource makes the distinction;
        // only a timeout aborts here.
        return new EvaluatePreviousCredentials(flow)
        {
            Successors =
            {
                ["none"] = setLoginTarget,
                ["guest"] = setLoginTarget,
                ["google"] = setLoginTarget,
                ["facebook"] = setLoginTarget,
                ["apple"] = setLoginTarget,
                [TimedOut] = abort,
            },
        };
    }

    /// <summary>
    /// Without a successor the graph ends here, so the action itself has to finish or continue the
    /// flow.
    /// </summary>
    static ActionStep Do(Action<LoginFlowState> action, LoginFlowStep? then = null) => new(action) { DirectSuccessor = then };

    /// <summary>
    /// With no stored source, the player is logged in as a guest.
    /// </summary>
    static void TakeLastUsedSource(LoginFlowState state) =>
        state.LoginTarget = state.LastUsedIdSource == IdSource.None ? IdSource.Guest : state.LastUsedIdSource;

    public static void ShowLoginErrorUI(LoginFlowState state)
    {
        var text = state.LoginTarget switch
        {
            IdSource.Facebook => "fb_login_failed",
            IdSource.Apple => "apple_login_failed",
            IdSource.Google => "google_login_failed",
            _ => "generic_login_failed",
        };
        // Shows the text key itself if no translation is available.
        Events?.ShowConnectionErrorUI?.Invoke(Managers.Get<ITexts>()?.GetLocalizedText(text) ?? text);
    }

    static void AskForIdentityChange(LoginFlowState state, Action<bool> answer)
    {
        Managers.Get<GR_NavigationManager>()?.SetSelectedSettingType(state.LoginTarget);
        UIWrapper.OpenPopup<UIAccountSwitchConfirmationPopup>();
        // Passed on after the popup has opened, because the callback reaches only those who have
        // subscribed by then.
        Events?.UpdateCallbackForConfirmIdentityChangePopup?.Invoke(answer);
    }

    static void AskForLogout(LoginFlowState state, Action<bool> answer)
    {
        Managers.Get<GR_NavigationManager>()?.SetSelectedSettingType(state.LoginTarget);
        UIWrapper.OpenPopup<UIConfirmLogoutAndTryAgainPopup>();
        Events?.UpdateCallbackForConfirmLogoutAndTryAgainPopup?.Invoke(answer);
    }
}

using System.Collections;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Core;

/// <summary>
/// Drives the start-up from the login page to a session, and completes it once the leagues of the player's team have arrived. It
/// also handles the server's login-related disconnect notices throughout the session.
/// </summary>
public sealed class StartupFlowManager : BaseManager, IDependantModule, IMandatorySetup
{
    /// <summary>Why a connection is made.</summary>
    public enum ConnectionContext
    {
        /// <summary>A login at start-up or on the player's request, with a progress popup.</summary>
        Standard,

        /// <summary>A reconnection after the connection dropped.</summary>
        Quick,
    }

    const string LastLoginKey = "lastLoginTime";

    /// <summary>How long a new login waits for a rejected connection to close, which happens asynchronously.</summary>
    const float DisconnectTimeoutSeconds = 5;

    Routine? connectionRoutine;
    bool startUpFlowDone;

    public ILoginFlow? loginFlow;

    /// <summary>The minimum duration of the start-up, if <see cref="shouldUseFakeLoadingTime"/> is set.</summary>
    public float fakeLoadingTime = 3;

    public bool shouldUseFakeLoadingTime;

    public ILoginFlow LoginFlow => loginFlow ?? throw new InvalidOperationException("The scene must give the start-up a login flow");

    public ConnectionContext Context { get; private set; }

    /// <summary>
    /// True from a login until the account's first page opens, however many connections the login takes. A reconnection does not set it, and
    /// leaves the player on the current page.
    /// </summary>
    public bool IsFirstPageDue { get; set; }

    /// <summary>Delays the automatic login, while there is no server to log in to.</summary>
    public bool IsLoginHeld { get; set; }

    /// <summary>Whether the stored login and the texts are loaded, and nothing delays the login.</summary>
    public bool IsReadyToLogIn => !IsLoginHeld && LoginFlow.IsInitialized && !string.IsNullOrEmpty(Managers.Get<ITexts>()?.GetCurrentLanguageId());

    /// <summary>Whether <see cref="ScheduleNewConnection"/> is still waiting for its delay.</summary>
    public bool IsConnectionScheduled => connectionRoutine.IsRunning();

    /// <summary>True from the launch until the automatic login has begun, or it is clear that there will be none.</summary>
    public bool IsAutomaticLoginPending { get; internal set; } = true;

    /// <summary>Whether the start-up was ever completed.</summary>
    public bool StartupFlowInit { get; private set; }

    /// <summary>Raised once per connection.</summary>
    public event Action? StartupFlowCompleted;

    /// <summary>Raised just before <see cref="StartupFlowCompleted"/> on the first login of a day.</summary>
    public event Action? OnFirstLoginOfTheDay;

    /// <summary>Raised when the player asks to log in with a provider.</summary>
    public event Action<IdSource>? OnLoginWanted;

    public Action<IMandatorySetup>? OnSetupCompleted { get; set; }

    public IReadOnlyList<Type> DependenceManagers =>
        [typeof(IServerConnection), typeof(ILeagues), typeof(ITexts), typeof(ILoginFlowEvents)];

    static IServerConnection? Connection => Managers.Get<IServerConnection>();

    static ILoginFlowEvents? Events => Managers.Get<ILoginFlowEvents>();

    static IScreens? Screens => ServiceImplementationHolder<IScreens>.Implementation;

    public void Enable()
    {
        Connection!.OnConnectionSuccess += OnConnectionSuccess;
        Connection!.OnDisconnectNotice += OnDisconnectMessageReceived;
        Managers.Get<ILeagues>()!.OnLeaguesReady += CompleteSetup;
        Events!.ShowWaitForConnectionUI += OnShowWaitForConnectionUI;
    }

    public void Disable()
    {
        Connection!.OnConnectionSuccess -= OnConnectionSuccess;
        Connection!.OnDisconnectNotice -= OnDisconnectMessageReceived;
        Managers.Get<ILeagues>()!.OnLeaguesReady -= CompleteSetup;
        Events!.ShowWaitForConnectionUI -= OnShowWaitForConnectionUI;
    }

    protected override void OnStarted() => StartRoutine(new StartupConnection(this).Execute());

    /// <summary>Logs in with the last used credentials after a delay. A later call replaces an earlier one.</summary>
    public void ScheduleNewConnection(float seconds, ConnectionContext context)
    {
        Context = context;
        Stop(connectionRoutine);
        connectionRoutine = StartRoutine(ConnectLater(seconds));
    }

    public void ConnectWithLastUsedCredentials()
    {
        if (Connection is not { IsConnected: true })
            LoginFlow.LoginWithLastUsedCredentials();
    }

    /// <summary>Logs in with the provider that the player has chosen.</summary>
    public void Connect(IdSource idSource)
    {
        if (Connection is { IsConnected: true } && LoginFlow.CurrentIdSource == idSource)
            return;
        OnLoginWanted?.Invoke(idSource);
        Login(idSource);
    }

    IEnumerator ConnectLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (!LoginFlow.LastChoiceWasToBeLoggedOut)
            ConnectWithLastUsedCredentials();
        IsAutomaticLoginPending = false;
    }

    void Login(IdSource idSource)
    {
        Context = ConnectionContext.Standard;
        LoginFlow.Login(idSource);
    }

    void OnShowWaitForConnectionUI()
    {
        if (Context == ConnectionContext.Standard)
            Screens?.OpenWaitingForLoginPopup();
    }

    void OnConnectionSuccess()
    {
        startUpFlowDone = false;
        Connection!.CreateSession(LoginFlow.BuildSessionRequest());
    }

    void CompleteSetup()
    {
        if (startUpFlowDone)
            return;
        startUpFlowDone = true;
        OnSetupCompleted?.Invoke(this);
        CheckFirstLoginOfTheDay();
        Guarded.Raise(StartupFlowCompleted);
        Guarded.Raise(Events?.ResolveFlow);
        LoginFlow.CheckFinalFeedbackPopup();
        StartupFlowInit = true;
    }

    void CheckFirstLoginOfTheDay()
    {
        var last = DateTimeUtils.ConvertFromIso(Preferences.GetText(LastLoginKey, DateTimeUtils.ConvertToIso(DateTime.MinValue)));
        var now = DateTimeUtils.GetCurrentTime();
        Preferences.SetText(LastLoginKey, DateTimeUtils.ConvertToIso(now));
        Preferences.Save();
        if (last.Date < now.Date)
            Guarded.Raise(OnFirstLoginOfTheDay);
    }

    void OnDisconnectMessageReceived(Disconnect notice)
    {
        // A reason without a case counts as a dropped connection, to which a login reacts itself: it queues the chosen identity, or closes
        // the waiting popup. An aborted login would do neither.
        switch (notice.Reason)
        {
            case Disconnect.Types.Reason.NotAuthorized:
                LoginFlow.Abort();
                StartRoutine(ShowErrorAndLogOut("generic_login_failed"));
                break;
            case Disconnect.Types.Reason.LoggedInElsewhere:
                LoginFlow.Abort();
                LoginFlow.LogOut();
                Screens?.OpenStolenLoginPopup();
                break;
            case Disconnect.Types.Reason.Banned:
                LoginFlow.Abort();
                Screens?.CloseAllPopups();
                Screens?.OpenBannedAccountPopup();
                break;
            case Disconnect.Types.Reason.InvalidLoginCredentials:
                LoginFlow.Abort();
                StartRoutine(LoginAgain(LoginFlow.CurrentIdSource));
                break;
        }
    }

    IEnumerator ShowErrorAndLogOut([Names(NamesAttribute.Text)] string text)
    {
        // In the middle of the game no popup is open that could show the error.
        Screens?.OpenWaitingForLoginPopup();
        Events?.ShowConnectionErrorUI?.Invoke(Managers.Get<ITexts>()!.GetLocalizedText(text));
        yield return Wait.Seconds(Events?.ConnectionErrorUIDuration ?? 0);
        Screens?.CloseAllPopups();
        LoginFlow.LogOutWithoutSaving();
    }

    /// <summary>
    /// Handles rejected credentials: a guest gets a new guest account, other players authenticate again, and a player whose account has been
    /// deleted is logged out.
    /// </summary>
    IEnumerator LoginAgain(IdSource source)
    {
        LoginFlow.OnIncorrectLogin();
        if (LoginFlow.LastChoiceWasToBeLoggedOut)
        {
            yield return ShowErrorAndLogOut("deletion_done");
            yield break;
        }

        var isAccount = source is IdSource.Facebook or IdSource.Google or IdSource.Apple;
        if (isAccount)
            LoginFlow.LogOutOf(source);

        // The next login may open another account, which must not continue on the previous account's page.
        if (StartupFlowInit)
        {
            Context = ConnectionContext.Standard;
            Screens?.OpenLoginPage(closePopups: true);
        }

        // While the rejected connection is still open, a login would do nothing and leave the player on the login page.
        var deadline = Time.Now + DisconnectTimeoutSeconds;
        while (Connection is { IsConnected: true } && Time.Now < deadline)
            yield return null;
        if (isAccount)
            Login(source);
        else
            ConnectWithLastUsedCredentials();
    }
}

using System.Collections;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Core;

/// <summary>
/// Leads from the login page to a created session, and completes the start-up once the leagues of the player's team are
/// there. For the whole session it also answers the server's notices that concern the login.
/// </summary>
public sealed class StartupFlowManager : BaseManager, IDependantModule, IMandatorySetup
{
    /// <summary>Why a connection is made.</summary>
    public enum ConnectionContext
    {
        /// <summary>At the start, or because the player wants to log in: a popup says that it is under way.</summary>
        Standard,

        /// <summary>Again, after the line was lost.</summary>
        Quick,
    }

    const string LastLoginKey = "lastLoginTime";

    /// <summary>A refused line is closed beside the game; this is how long a new login waits for that.</summary>
    const float DisconnectTimeoutSeconds = 5;

    Routine? connectionRoutine;
    bool startUpFlowDone;

    public ILoginFlow? loginFlow;

    /// <summary>The shortest time that the start takes, if it is used.</summary>
    public float fakeLoadingTime = 3;

    public bool shouldUseFakeLoadingTime;

    public ILoginFlow LoginFlow => loginFlow ?? throw new InvalidOperationException("The scene must give the start-up a login flow");

    public ConnectionContext Context { get; private set; }

    /// <summary>Whether the start-up was ever completed.</summary>
    public bool StartupFlowInit { get; private set; }

    /// <summary>Raised once a connection.</summary>
    public Action? StartupFlowCompleted { get; set; }

    /// <summary>Raised just before <see cref="StartupFlowCompleted"/>, on the first one of a day.</summary>
    public Action? OnFirstLoginOfTheDay { get; set; }

    /// <summary>The player has asked for a login with this source.</summary>
    public Action<IdSource>? OnLoginWanted { get; set; }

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

    /// <summary>Logs in with the last used credentials after some seconds. A later call takes the place of an earlier one.</summary>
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

    /// <summary>The player wants to log in with this source.</summary>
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
        ConnectWithLastUsedCredentials();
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
        StartupFlowCompleted?.Invoke();
        Events?.ResolveFlow?.Invoke();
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
            OnFirstLoginOfTheDay?.Invoke();
    }

    void OnDisconnectMessageReceived(Disconnect notice)
    {
        LoginFlow.Abort();
        switch (notice.Reason)
        {
            case Disconnect.Types.Reason.NotAuthorized:
                StartRoutine(ShowErrorAndLogOut());
                break;
            case Disconnect.Types.Reason.LoggedInElsewhere:
                LoginFlow.LogOut();
                Screens?.OpenStolenLoginPopup();
                break;
            case Disconnect.Types.Reason.Banned:
                Screens?.CloseAllPopups();
                Screens?.OpenBannedAccountPopup();
                break;
            case Disconnect.Types.Reason.InvalidLoginCredentials:
                StartRoutine(LoginAgain(LoginFlow.CurrentIdSource));
                break;
        }
    }

    IEnumerator ShowErrorAndLogOut()
    {
        // In the middle of the game there is no popup that could say it.
        Screens?.OpenWaitingForLoginPopup();
        Events?.ShowConnectionErrorUI?.Invoke(Managers.Get<ITexts>()!.GetLocalizedText("generic_login_failed"));
        yield return Wait.Seconds(Events?.ConnectionErrorUIDuration ?? 0);
        Screens?.CloseAllPopups();
        LoginFlow.LogOutWithoutSaving();
    }

    /// <summary>The credentials were refused: a guest becomes a new one, all others prove themselves again.</summary>
    IEnumerator LoginAgain(IdSource source)
    {
        var isAccount = source is IdSource.Facebook or IdSource.Google or IdSource.Apple;
        if (source == IdSource.Apple || !isAccount)
            LoginFlow.OnIncorrectLogin();
        if (isAccount)
            LoginFlow.LogOutOf(source);

        // While the refused line is still up, a login would do nothing and leave the player on the login page.
        var giveUp = Time.Now + DisconnectTimeoutSeconds;
        while (Connection is { IsConnected: true } && Time.Now < giveUp)
            yield return null;
        if (isAccount)
            Login(source);
        else
            ConnectWithLastUsedCredentials();
    }
}

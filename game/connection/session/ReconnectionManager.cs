using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>
/// Logs in again when the connection drops: five attempts with increasing delays, then the player is asked. The server status is
/// checked before each attempt, and no attempt is used up while the server is down. After reconnecting, the player's previous
/// state is restored.
/// </summary>
public sealed class ReconnectionManager : BaseManager, IDependantModule
{
    /// <summary>The timeout of one attempt, in addition to its delay.</summary>
    const float RECONNECTION_MAX_SECONDS_SINGLE_INTERVAL = 15;

    const string TimeOutReason = "ClientTimeout";

    /// <summary>Disconnect reasons that are not retried: the server would refuse again, or the player logged out.</summary>
    static readonly string[] finalReasons =
        ["InvalidLoginCredentials", "LoggedInElsewhere", "NotAuthorized", "IncompatibleClient", "Banned", "Logout"];

    public bool isEnabled = true;

    /// <summary>Whether an attempt that connects but does not complete the start-up times out.</summary>
    public bool maxSecondsIntervalEnabled = true;

    readonly GenericIntervalData intervals = new(0.75f, 2, 4, 8, 16);
    Routine? watchdog;
    bool isFtueWhenDisconnectionStarts;

    /// <summary>Raised when the player asks for more attempts.</summary>
    public event Action? OnReconnectionRestarted;

    /// <summary>Raised when an attempt is scheduled.</summary>
    public event Action? OnReconnectionStarted;

    /// <summary>Raised when all attempts have failed.</summary>
    public event Action? OnReconnectionStopped;

    public event Action? OnReconnectionDone;

    /// <summary>True from the scheduling of an attempt until the start-up has completed again.</summary>
    public bool IsReconnecting { get; private set; }

    /// <summary>Set by a final reason, until a connection that a later login made fails or drops.</summary>
    public bool HasSessionEnded { get; private set; }

    /// <summary>False for a player who never logged in, has logged out or was refused by the server.</summary>
    public bool MayReconnect =>
        isEnabled && !HasSessionEnded
        && Managers.Get<StartupFlowManager>()?.LoginFlow is { LastUsedIdSource: not IdSource.None, LastChoiceWasToBeLoggedOut: false };

    public IReadOnlyList<Type> DependenceManagers { get; } =
        [typeof(StartupFlowManager), typeof(NetworkTcpBaseManager), typeof(MaintenanceManager)];

    static IConnectionScreens? Screens => ServiceImplementationHolder<IConnectionScreens>.Implementation;

    protected override void OnStarted() => Network.SubscribeToResponse<CreateSessionMessage>(_ => intervals.Reset());

    public void Enable()
    {
        var connection = Managers.Get<NetworkTcpBaseManager>()!;
        connection.OnConnectionFail += OnConnectionFail;
        connection.OnDisconnection += OnDisconnection;
        connection.OnDisconnectionComingBackToForeground += OnReturnFromBackground;
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted += OnStartupFlowCompleted;
        Managers.Get<MaintenanceManager>()!.OnServerStatusReceived += OnServerStatusReceived;
    }

    public void Disable()
    {
        var connection = Managers.Get<NetworkTcpBaseManager>()!;
        connection.OnConnectionFail -= OnConnectionFail;
        connection.OnDisconnection -= OnDisconnection;
        connection.OnDisconnectionComingBackToForeground -= OnReturnFromBackground;
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted -= OnStartupFlowCompleted;
        Managers.Get<MaintenanceManager>()!.OnServerStatusReceived -= OnServerStatusReceived;
    }

    public static bool ShouldHandleDisconnection(string? reason) => !finalReasons.Contains(reason);

    /// <summary>Starts over after all attempts have failed.</summary>
    public void Restart()
    {
        IsReconnecting = false;
        OnReconnectionRestarted?.Invoke();
        TryToReconnect();
    }

    /// <summary>The start-up does not complete until the player joins a team, which must not count as a failed attempt.</summary>
    public void CompleteWithoutTeam()
    {
        Stop(watchdog);
        IsReconnecting = false;
    }

    /// <summary>Checks the server status; the next attempt is scheduled when the result arrives.</summary>
    public void TryToReconnect()
    {
        if (MayReconnect)
            Managers.Get<MaintenanceManager>()?.CheckServerStatus();
    }

    void OnDisconnection(string reason)
    {
        isFtueWhenDisconnectionStarts = Managers.Get<ITutorial>() is { IsInProgress: true };
        HasSessionEnded = !ShouldHandleDisconnection(reason);
        Retry();
    }

    void OnConnectionFail()
    {
        HasSessionEnded = false;
        Retry();
    }

    /// <summary>An attempt that is under way goes on. If it succeeded while no longer counted as one, nothing would be restored.</summary>
    void OnReturnFromBackground()
    {
        if (!Managers.Get<StartupFlowManager>()!.IsConnectionScheduled && Network.Tcp is { IsConnecting: false })
            Retry();
    }

    void Retry()
    {
        IsReconnecting = false;
        TryToReconnect();
    }

    void OnServerStatusReceived(bool isOn)
    {
        // Other components request the status too, even while connected.
        if (isOn && MayReconnect && !IsReconnecting && Network.Tcp is { IsConnected: false, IsConnecting: false })
            ScheduleNextAttempt();
    }

    void ScheduleNextAttempt()
    {
        Stop(watchdog);
        if (!intervals.TryToSelectNext())
        {
            OnReconnectionStopped?.Invoke();
            return;
        }

        OnReconnectionStarted?.Invoke();
        IsReconnecting = true;
        Managers.Get<StartupFlowManager>()!.ScheduleNewConnection(intervals.Seconds, StartupFlowManager.ConnectionContext.Quick);
        if (maxSecondsIntervalEnabled)
            watchdog = StartRoutine(ScheduleDisconnectionCheck(intervals.Seconds + RECONNECTION_MAX_SECONDS_SINGLE_INTERVAL));
    }

    /// <summary>Disconnects if the attempt has not completed the start-up in time.</summary>
    IEnumerator ScheduleDisconnectionCheck(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (IsReconnecting)
            Network.Tcp?.Disconnect(TimeOutReason);
    }

    void OnStartupFlowCompleted()
    {
        Network.Tcp?.RepeatUnanswered();
        if (!IsReconnecting)
            return;
        if (isFtueWhenDisconnectionStarts)
            Managers.Get<ITutorial>()?.SyncWithServer();
        Stop(watchdog);
        IsReconnecting = false;
        BaseManager.ForgetRequests();
        if (Managers.Get<ISessionRestorer>()?.RestoreSession() != false)
        {
            Screens?.RefreshCurrentPage();
            // After a login, the first page would replace what the link opens.
            if (!Managers.Get<StartupFlowManager>()!.IsFirstPageDue)
                Screens?.TryToOpenAppLink();
        }

        Screens?.RefreshPopups();
        Guarded.Raise(OnReconnectionDone);
    }
}

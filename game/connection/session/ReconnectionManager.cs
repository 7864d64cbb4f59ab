using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>
/// Logs in again when the line is lost: five attempts with growing waits, then the player is asked. Before each attempt
/// the server's status is looked at; while it is down, no attempt is lost on it. Afterwards the player is back where
/// he was.
/// </summary>
public sealed class ReconnectionManager : BaseManager, IDependantModule
{
    /// <summary>How much longer than its wait an attempt may take.</summary>
    const float RECONNECTION_MAX_SECONDS_SINGLE_INTERVAL = 15;

    const string TimeOutReason = "ClientTimeout";

    /// <summary>The server would refuse again, or the player wanted it so.</summary>
    static readonly string[] finalReasons =
        ["InvalidLoginCredentials", "LoggedInElsewhere", "NotAuthorized", "IncompatibleClient", "Banned", "Logout"];

    readonly GenericIntervalData intervals = new(0.75f, 2, 4, 8, 16);
    Routine? watchdog;
    bool isFtueWhenDisconnectionStarts;

    /// <summary>The player has asked for more attempts.</summary>
    public Action? OnReconnectionRestarted { get; set; }

    /// <summary>An attempt is scheduled.</summary>
    public Action? OnReconnectionStarted { get; set; }

    /// <summary>All attempts have failed.</summary>
    public Action? OnReconnectionStopped { get; set; }

    public Action? OnReconnectionDone { get; set; }

    /// <summary>From the scheduling of an attempt until the start-up is complete again.</summary>
    public bool IsReconnecting { get; private set; }

    public IReadOnlyList<Type> DependenceManagers { get; } =
        [typeof(StartupFlowManager), typeof(NetworkTcpBaseManager), typeof(MaintenanceManager)];

    static IConnectionScreens? Screens => ServiceImplementationHolder<IConnectionScreens>.Implementation;

    protected override void OnStarted() => Network.SubscribeToResponse<CreateSessionMessage>(_ => intervals.Reset());

    public void Enable()
    {
        var line = Managers.Get<NetworkTcpBaseManager>()!;
        line.OnConnectionFail += OnConnectionFail;
        line.OnDisconnection += OnDisconnection;
        line.OnDisconnectionComingBackToForeground += OnConnectionFail;
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted += OnStartupFlowCompleted;
        Managers.Get<MaintenanceManager>()!.OnServerStatusReceived += OnServerStatusReceived;
    }

    public void Disable()
    {
        var line = Managers.Get<NetworkTcpBaseManager>()!;
        line.OnConnectionFail -= OnConnectionFail;
        line.OnDisconnection -= OnDisconnection;
        line.OnDisconnectionComingBackToForeground -= OnConnectionFail;
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted -= OnStartupFlowCompleted;
        Managers.Get<MaintenanceManager>()!.OnServerStatusReceived -= OnServerStatusReceived;
    }

    /// <summary>Begins anew after all attempts have failed.</summary>
    public void Restart()
    {
        IsReconnecting = false;
        OnReconnectionRestarted?.Invoke();
        TryToReconnect();
    }

    /// <summary>Looks whether the server is up; the next attempt follows from the answer.</summary>
    public void TryToReconnect()
    {
        if (Managers.Get<StartupFlowManager>() is { LoginFlow.LastUsedIdSource: not IdSource.None })
            Managers.Get<MaintenanceManager>()?.CheckServerStatus();
    }

    void OnDisconnection(string reason)
    {
        isFtueWhenDisconnectionStarts = Managers.Get<ITutorial>() is { IsInProgress: true };
        IsReconnecting = false;
        if (!finalReasons.Contains(reason))
            TryToReconnect();
    }

    void OnConnectionFail()
    {
        IsReconnecting = false;
        TryToReconnect();
    }

    void OnServerStatusReceived(bool isOn)
    {
        // Others ask for the status too, also while all is well.
        if (isOn && !IsReconnecting && Network.Tcp is { IsConnected: false, IsConnecting: false })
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
        watchdog = StartRoutine(ScheduleDisconnectionCheck(intervals.Seconds + RECONNECTION_MAX_SECONDS_SINGLE_INTERVAL));
    }

    /// <summary>A connection that does not lead into the game in time is worth nothing.</summary>
    IEnumerator ScheduleDisconnectionCheck(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (IsReconnecting)
            Network.Tcp?.Disconnect(TimeOutReason);
    }

    void OnStartupFlowCompleted()
    {
        if (!IsReconnecting)
            return;
        if (isFtueWhenDisconnectionStarts)
            Managers.Get<ITutorial>()?.SyncWithServer();
        Stop(watchdog);
        IsReconnecting = false;
        if (RestoreGameState())
        {
            Screens?.RefreshCurrentPage();
            Screens?.TryToOpenAppLink();
        }

        OnReconnectionDone?.Invoke();
    }

    /// <summary>Asks the new session for the training and the match that the player was in. False when that match is gone.</summary>
    static bool RestoreGameState()
    {
        if (Managers.Get<ITrainings>() is { } trainings && trainings.SubscribeToEvent())
            trainings.SendEnableRewardsRequest();

        var spectator = Managers.Get<IMatchSpectator>();
        if (spectator is { IsActuallySpectating: true })
            spectator.RequestMatchStatus();
        else if (Managers.Get<IMatchSubscription>() is { SubscribedMatchId: { Length: > 0 } id } subscription)
        {
            var matches = Managers.Get<IMatches>();
            var match = matches?.GetMatch(id) ?? matches?.GetMatch("");
            if (match is null)
                return false;
            if (match.HasFinished)
                spectator?.RequestMatchStatus(match.Id);
            else
                subscription.SubscribeToMatch(match.Id);
        }

        return true;
    }
}

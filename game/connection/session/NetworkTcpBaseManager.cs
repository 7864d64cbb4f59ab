using Gridora.Core;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Connection;

/// <summary>
/// The session with the game server, as features follow it. It ends when the player stays away from the game too long.
/// </summary>
public sealed class NetworkTcpBaseManager : BaseManager, IServerConnection
{
    /// <summary>After this the server has given the player up, and the line is only a number.</summary>
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(7);

    public const string PingDisconnectionReason = "PingError";

    DateTime softCloseDateTime;
    bool pingDisabledBeforePausing;

    /// <summary>Raised when the line is up, before anything is sent over it.</summary>
    public Action? OnConnectionSuccess { get; set; }

    public Action? OnConnectionFail { get; set; }

    /// <summary>Raised with the reason, whoever ended the connection.</summary>
    public Action<string>? OnDisconnection { get; set; }

    /// <summary>The player is back after a stay that has ended the session, if there was one.</summary>
    public Action? OnDisconnectionComingBackToForeground { get; set; }

    public Action<CreateSessionResponse>? OnSessionCreated { get; set; }

    public Action<Disconnect>? OnDisconnectNotice { get; set; }

    public NetworkTcpManager Tcp => Network.Tcp!;

    public bool IsConnected => Network.Tcp is { IsConnected: true };

    static DateTime Now => Managers.Get<SystemTimeManager>()?.CurrentTime ?? WallClock.Now;

    public void CreateSession(CreateSessionRequest request) => Network.GetMessage<CreateSessionMessage>()?.Send(request);

    protected override void OnStarted()
    {
        Tcp.OnConnectionSuccess += () => OnConnectionSuccess?.Invoke();
        Tcp.OnConnectionFail += _ => OnConnectionFail?.Invoke();
        Tcp.OnDisconnection += reason => OnDisconnection?.Invoke(reason);
        Network.SubscribeToResponse<CreateSessionMessage>(m => OnSessionCreated?.Invoke(m.CreateSessionResponse));
        Network.SubscribeToResponse<DisconnectMessage>(m => OnDisconnectNotice?.Invoke(m.Disconnect));
    }

    protected override void OnPaused(bool paused)
    {
        if (!TimeoutStateMessage.PingTimeoutIsEnabled)
        {
            pingDisabledBeforePausing = paused;
            return;
        }

        if (paused)
            softCloseDateTime = Now;
        else if (pingDisabledBeforePausing)
        {
            pingDisabledBeforePausing = false;
            return;
        }
        else if (Now - softCloseDateTime > longestPause)
        {
            Tcp.Disconnect(PingDisconnectionReason);
            OnDisconnectionComingBackToForeground?.Invoke();
        }

        Network.GetMessage<MinimizeGameMessage>()?.Send(paused);
    }
}

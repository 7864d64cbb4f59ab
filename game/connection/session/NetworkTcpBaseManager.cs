using Gridora.Core;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Connection;

/// <summary>Exposes the connection's events to features, and disconnects when the game has been in the background for too long.</summary>
public sealed class NetworkTcpBaseManager : BaseManager, IServerConnection
{
    /// <summary>After this long in the background the server has dropped the session, so the socket is dead.</summary>
    static readonly TimeSpan backgroundTimeout = TimeSpan.FromSeconds(7);

    public const string PingDisconnectionReason = "PingError";

    DateTime softCloseDateTime;
    bool pingDisabledBeforePausing;

    /// <summary>Raised when connected, before anything is sent.</summary>
    public Action? OnConnectionSuccess { get; set; }

    public event Action? OnConnectionFail;

    /// <summary>Raised with the reason, whichever side closed the connection.</summary>
    public event Action<string>? OnDisconnection;

    /// <summary>Raised when the game returns from the background too late to keep a session.</summary>
    public event Action? OnDisconnectionComingBackToForeground;

    public Action<CreateSessionResponse>? OnSessionCreated { get; set; }

    public Action<Disconnect>? OnDisconnectNotice { get; set; }

    public NetworkTcpManager Tcp => Network.Tcp!;

    public bool IsConnected => Network.Tcp is { IsConnected: true };

    public void CreateSession(CreateSessionRequest request) => Network.GetMessage<CreateSessionMessage>()?.Send(request);

    protected override void OnStarted()
    {
        Tcp.OnConnectionSuccess += () => Guarded.Raise(OnConnectionSuccess);
        Tcp.OnConnectionFail += _ => Guarded.Raise(OnConnectionFail);
        Tcp.OnDisconnection += reason => Guarded.Raise(OnDisconnection, reason);
        Network.SubscribeToResponse<CreateSessionMessage>(m => Guarded.Raise(OnSessionCreated, m.CreateSessionResponse));
        Network.SubscribeToResponse<DisconnectMessage>(m => Guarded.Raise(OnDisconnectNotice, m.Disconnect));
    }

    protected override void OnPaused(bool paused)
    {
        if (!TimeoutStateMessage.PingTimeoutIsEnabled)
        {
            pingDisabledBeforePausing = paused;
            return;
        }

        if (paused)
            softCloseDateTime = DateTimeUtils.GetCurrentTime();
        else if (pingDisabledBeforePausing)
        {
            pingDisabledBeforePausing = false;
            return;
        }
        else if (DateTimeUtils.GetCurrentTime() - softCloseDateTime > backgroundTimeout)
        {
            Tcp.Disconnect(PingDisconnectionReason);
            OnDisconnectionComingBackToForeground?.Invoke();
        }

        Network.GetMessage<MinimizeGameMessage>()?.Send(paused);
    }
}

/*
 * Each update checks whether more than a second has passed since the last ping and, if so, sends a
 * numbered one. Every ping counts as failed until a pong sets the count back to zero.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>Pings the server once a second, and disconnects when it stops responding.</summary>
public sealed class PingHandler : Component, IUpdatable
{
    const float Interval = 1;
    const int MAX_FAILED_PING = 8;

    float pingTimer;
    uint pingCounter;
    int failedPings;

    protected override void OnStarted()
    {
        Network.Tcp!.OnConnectionSuccess += Restart;
        Network.SubscribeToResponse<PongMessage>(_ => failedPings = 0);
    }

    void IUpdatable.OnUpdate()
    {
        if (Network.Tcp is not { IsConnected: true } tcp || Time.Now - pingTimer <= Interval)
            return;
        pingTimer = Time.Now;
        // The counter is not reset between connections.
        Network.GetMessage<PingMessage>()?.Send(pingCounter++);
        // Without any pong, the eighth ping disconnects as soon as it is sent, roughly eight
        // seconds after connecting.
        if (++failedPings == MAX_FAILED_PING)
            tcp.Disconnect(NetworkTcpBaseManager.PingDisconnectionReason);
    }

    void Restart()
    {
        pingTimer = Time.Now;
        failedPings = 0;
    }
}

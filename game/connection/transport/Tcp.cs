using System.Collections.Concurrent;
using System.Diagnostics;

namespace Gridora.Connection;

/// <summary>
/// The TCP client for the game server, with one connection at a time. All I/O runs on background threads; events are queued until
/// <see cref="Update"/>.
/// </summary>
public sealed class Tcp(ICommListener listener) : IDisposable
{
    /// <summary>
    /// The time budget of one update. A burst of messages is spread over several frames so that rendering does not stall.
    /// </summary>
    static readonly TimeSpan updateBudget = TimeSpan.FromMilliseconds(8);

    readonly ConcurrentQueue<TcpEvent> events = new();
    TcpConnection? current;
    int? batch;

    /// <summary>Limits connecting, including the TLS handshake, and flushing unsent data on close.</summary>
    public TimeSpan TimeOut { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>Null without a connection.</summary>
    public TcpTraffic? Traffic => current?.Traffic;

    /// <summary>Starts a connection that replaces the current one. The listener is notified of success or failure later.</summary>
    public void Connect(string host, int port, bool useSSL)
    {
        Disconnect();
        current = new TcpConnection(events, TimeOut);
        _ = current.Run(host, port, useSSL);
    }

    /// <summary>Closes the connection. Queued messages are still sent, but no further events of this connection are delivered.</summary>
    public void Disconnect()
    {
        current?.Close();
        current = null;
    }

    /// <summary>Drops the message if there is no connection.</summary>
    public void Send(FromClient message) => current?.Send(PBPacker.Pack(message));

    /// <summary>
    /// Makes the next update deliver exactly the events that are queued now, or none, and returns how many the listener will receive.
    /// For a host with a stepped clock, whose frames must not depend on real time.
    /// </summary>
    public int FixNextBatch(bool isEmpty = false)
    {
        batch = isEmpty ? 0 : events.Count;
        return events.Take(batch.Value).Count(e => e.Connection == current);
    }

    /// <summary>Discards the messages that are queued now, as if the connection had failed before they arrived.</summary>
    public void LoseMessages()
    {
        for (var left = events.Count; left > 0 && events.TryDequeue(out var e); left--)
            if (e.Kind != TcpEventKind.Message)
                events.Enqueue(e);
    }

    /// <summary>Delivers the queued events to the listener. Call it once per frame.</summary>
    public void Update()
    {
        var began = Stopwatch.GetTimestamp();
        var isFixed = batch is not null;
        var left = batch ?? int.MaxValue;
        batch = null;
        while (left-- > 0 && events.TryDequeue(out var e))
        {
            if (e.Connection == current)
                Dispatch(e);
            if (!isFixed && Stopwatch.GetElapsedTime(began) > updateBudget)
                return;
        }
    }

    public void Dispose() => Disconnect();

    void Dispatch(TcpEvent e)
    {
        switch (e.Kind)
        {
            case TcpEventKind.Message:
                listener.OnMessageRcv(e.Message!);
                break;
            case TcpEventKind.Connected:
                listener.OnConnectionSuccess();
                break;
            case TcpEventKind.Failed:
                Disconnect();
                listener.OnConnectionFail(e.Reason!);
                break;
            case TcpEventKind.Lost:
                Disconnect();
                listener.OnDisconnection(e.Reason!);
                break;
        }
    }
}

enum TcpEventKind
{
    Message,
    Connected,
    Failed,
    Lost,
}

readonly record struct TcpEvent(TcpConnection Connection, TcpEventKind Kind, FromServer? Message = null, string? Reason = null);

using System.Collections.Concurrent;
using System.Diagnostics;

namespace Gridora.Connection;

/// <summary>
/// The line to the game server: one connection at a time. All that may wait runs beside the game; what the line has to
/// tell waits for <see cref="Update"/>.
/// </summary>
public sealed class Tcp(ICommListener listener) : IDisposable
{
    /// <summary>A burst of messages is spread over several frames, so that the picture goes on.</summary>
    static readonly TimeSpan longestPass = TimeSpan.FromMilliseconds(8);

    readonly ConcurrentQueue<TcpEvent> events = new();
    TcpConnection? current;

    /// <summary>For a connection together with its TLS handshake, and for what is left to send at its end.</summary>
    public TimeSpan TimeOut { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>Begins a connection in place of the present one. Its success or failure is told later.</summary>
    public void Connect(string host, int port, bool useSSL)
    {
        Disconnect();
        current = new TcpConnection(events, TimeOut);
        _ = current.Run(host, port, useSSL);
    }

    /// <summary>Hangs up. What was sent before still goes out; nothing of this connection is told any more.</summary>
    public void Disconnect()
    {
        current?.Close();
        current = null;
    }

    /// <summary>Without a connection the message is lost.</summary>
    public void Send(FromClient message) => current?.Send(PBPacker.Pack(message));

    /// <summary>Tells the listener what has happened since the last call. Call it once a frame.</summary>
    public void Update()
    {
        var began = Stopwatch.GetTimestamp();
        while (events.TryDequeue(out var e))
        {
            if (e.Connection == current)
                Tell(e);
            if (Stopwatch.GetElapsedTime(began) > longestPass)
                return;
        }
    }

    public void Dispose() => Disconnect();

    void Tell(TcpEvent e)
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

using System.IO.Pipelines;
using System.Threading.Channels;
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>The connection to one client, over a socket or, in tests, in-memory pipes.</summary>
sealed class Connection(World world, IDuplexPipe pipe, Func<bool>? hasClientClosed = null)
{
    /// <summary>With this many queued messages the client is considered stuck and is disconnected.</summary>
    const int MaxQueued = 1000;
    /// <summary>Above this many queued messages, reading from the client pauses.</summary>
    const int BackpressureThreshold = 100;
    static readonly TimeSpan closeTimeout = TimeSpan.FromSeconds(5);

    readonly Channel<FromServer> outgoing = Channel.CreateBounded<FromServer>(MaxQueued);
    readonly CancellationTokenSource end = new();
    uint pings;
    int handled, sent;

    /// <summary>Null until login.</summary>
    public string? PlayerId { get; set; }

    /// <summary>The id of the match that this client is subscribed to.</summary>
    public string? Follows { get; set; }

    /// <summary>The id of the training that this client is subscribed to.</summary>
    public string? FollowsTraining { get; set; }

    /// <summary>The id of the training whose play screen this client shows.</summary>
    public string? TrainsIn { get; set; }

    /// <summary>The game is suspended by a store or sign-in screen, so the idle timeout does not apply.</summary>
    public bool Away { get; set; }

    /// <summary>A Disconnect message was sent. Further requests are ignored.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>The number of requests handled. Their replies are already counted in <see cref="SentCount"/>.</summary>
    public int HandledCount => Volatile.Read(ref handled);

    /// <summary>The number of messages queued for the client.</summary>
    public int SentCount => Volatile.Read(ref sent);

    /// <summary>Reads and writes until either side closes the connection.</summary>
    public async Task Run()
    {
        var writing = Write();
        using var loginTimer = new Timer(_ => EndIfAnonymous(), null, world.Options.LoginTimeout, Timeout.InfiniteTimeSpan);
        try
        {
            await Read();
        }
        catch (BadFrameException error)
        {
            world.Log($"Disconnected {PlayerId ?? "an anonymous client"}: {error.Message}");
        }
        catch (Exception error) when (error is OperationCanceledException or IOException)
        {
            // The connection was closed by either side.
        }

        try
        {
            world.Do(() => Presence.Leave(world, this));
        }
        catch (Exception error)
        {
            world.Log($"{PlayerId} could not be logged out: {error}");
        }
        outgoing.Writer.TryComplete();
        end.CancelAfter(closeTimeout);
        await writing;
        await pipe.Input.CompleteAsync();
        await pipe.Output.CompleteAsync();
    }

    /// <summary>Never blocks: a slow client must not delay transactions.</summary>
    public void Send(FromServer message)
    {
        if (IsClosing)
            return;
        if (outgoing.Writer.TryWrite(message))
            Interlocked.Increment(ref sent);
        else
            end.Cancel();
        if (message.MsgCase != FromServer.MsgOneofCase.Disconnect)
            return;

        // Closing now could lose this message; the client closes the socket after reading it.
        IsClosing = true;
        end.CancelAfter(closeTimeout);
    }

    /// <summary>Closes the connection after a short grace period for queued messages.</summary>
    public void End() => end.CancelAfter(TimeSpan.FromMilliseconds(200));

    void EndIfAnonymous()
    {
        if (PlayerId == null)
            End();
    }

    async Task Read()
    {
        while (true)
        {
            var result = await ReadWithTimeout();
            var buffer = result.Buffer;
            while (Frames.TryRead(ref buffer, out var request))
            {
                Handle(request!);
                Interlocked.Increment(ref handled);
                await WaitForQueueToDrain();
            }
            pipe.Input.AdvanceTo(buffer.Start, buffer.End);
            if (!result.IsCompleted)
                continue;
            if (!buffer.IsEmpty)
                throw new BadFrameException("a truncated frame");
            return;
        }
    }

    /// <summary>Backpressure: a client that sends requests without reading the replies would exhaust memory.</summary>
    async ValueTask WaitForQueueToDrain()
    {
        var pause = TimeSpan.FromMilliseconds(20);
        for (var waited = TimeSpan.Zero; outgoing.Reader.Count > BackpressureThreshold; waited += pause)
        {
            if (waited > world.Options.Silence)
                throw new BadFrameException("replies are not being read");
            await Task.Delay(pause, end.Token);
        }
    }

    async ValueTask<ReadResult> ReadWithTimeout()
    {
        for (var pinged = false; ; pinged = true)
        {
            using var timeout = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
            timeout.CancelAfter(world.Options.Silence / 2);
            try
            {
                return await pipe.Input.ReadAsync(timeout.Token);
            }
            catch (OperationCanceledException) when (!end.IsCancellationRequested)
            {
                if (pinged && !Away)
                    Send(new() { Disconnect = new() { Reason = Disconnect.Types.Reason.PingTimeout } });
                else
                    Send(new() { Ping = new() { Id = ++pings } });
            }
        }
    }

    void Handle(FromClient request)
    {
        try
        {
            world.Do(() =>
            {
                // After a stall, logins that the client has given up are served late and would displace its live session.
                if (PlayerId == null && hasClientClosed?.Invoke() == true)
                    return;
                // A client that logs in while the world stands still has not been told so yet.
                if (world.IsDiskFull)
                    Send(World.Offline);
                else if (!IsClosing)
                    world.Registry.Dispatch(new Caller(world, this), request);
            });
        }
        catch (Exception error)
        {
            // The client could wait for the reply forever; a disconnect makes it reconnect.
            world.Log($"{request.MsgCase} of {PlayerId} failed: {error}");
            Send(new() { Disconnect = new() { Reason = Disconnect.Types.Reason.InternalError } });
        }
    }

    async Task Write()
    {
        try
        {
            await foreach (var message in outgoing.Reader.ReadAllAsync(end.Token))
            {
                if (!Frames.TryWrite(pipe.Output, message))
                    world.Log($"{message.MsgCase} is too long to send");
                if ((await pipe.Output.FlushAsync(end.Token)).IsCompleted)
                    break;
            }
        }
        catch (Exception error) when (error is OperationCanceledException or IOException)
        {
            // The connection was closed by either side.
        }
        catch (Exception error)
        {
            world.Log($"Nothing more can be sent to {PlayerId}: {error}");
            await end.CancelAsync();
        }
    }
}

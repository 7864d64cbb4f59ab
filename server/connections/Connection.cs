using System.Diagnostics;
using System.IO.Pipelines;
using System.Threading.Channels;
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>The talk with one client, over whatever carries bytes: a socket, or two pipes in a test.</summary>
sealed class Connection(World world, IDuplexPipe pipe)
{
    /// <summary>A client that has let this many messages pile up is not reading.</summary>
    const int MostWaiting = 1000;
    /// <summary>With this many it is not heard until it has read some of them.</summary>
    const int ManyWaiting = 100;
    static readonly TimeSpan TimeToLogIn = TimeSpan.FromSeconds(30);
    static readonly TimeSpan TimeToLeave = TimeSpan.FromSeconds(5);

    readonly Channel<FromServer> outgoing = Channel.CreateBounded<FromServer>(MostWaiting);
    readonly CancellationTokenSource end = new();
    readonly long began = Stopwatch.GetTimestamp();
    uint pings;

    /// <summary>Who it is, once logged in.</summary>
    public string? PlayerId { get; set; }

    /// <summary>The match whose plays this client wants to hear of.</summary>
    public string? Follows { get; set; }

    /// <summary>The player is away at a store or sign-in screen, where the game stands still.</summary>
    public bool Away { get; set; }

    /// <summary>Told to disconnect. From then on the client is not heard any more.</summary>
    public bool Dismissed { get; private set; }

    /// <summary>Talks until one side has had enough.</summary>
    public async Task Run()
    {
        var writing = Write();
        try
        {
            await Read();
        }
        catch (BadFrameException error)
        {
            world.Log($"Hung up on {PlayerId ?? "a stranger"}: {error.Message}");
        }
        catch (Exception error) when (error is OperationCanceledException or IOException)
        {
            // Gone, or thrown out.
        }

        try
        {
            world.Do(() => Presence.Leave(world, this));
        }
        catch (Exception error)
        {
            world.Log($"{PlayerId} has left, which could not be kept: {error}");
        }
        outgoing.Writer.TryComplete();
        end.CancelAfter(TimeToLeave);
        await writing;
        await pipe.Input.CompleteAsync();
        await pipe.Output.CompleteAsync();
    }

    /// <summary>Never waits: a slow client must not hold up the world.</summary>
    public void Send(FromServer message)
    {
        if (Dismissed) return;
        if (!outgoing.Writer.TryWrite(message)) end.Cancel();
        if (message.MsgCase != FromServer.MsgOneofCase.Disconnect) return;

        // Closing at once could cost the client this very message: it closes when it has read it.
        Dismissed = true;
        end.CancelAfter(TimeToLeave);
    }

    /// <summary>Ends the talk, with a moment for what is still on its way.</summary>
    public void End() => end.CancelAfter(TimeSpan.FromMilliseconds(200));

    async Task Read()
    {
        while (true)
        {
            var result = await Hear();
            var buffer = result.Buffer;
            while (Frames.TryRead(ref buffer, out var request))
            {
                Answer(request!);
                await LetRead();
            }
            pipe.Input.AdvanceTo(buffer.Start, buffer.End);
            if (!result.IsCompleted) continue;
            if (!buffer.IsEmpty) throw new BadFrameException("a frame cut short");
            return;
        }
    }

    /// <summary>Whoever asks on and on without reading the answers would fill the memory with them.</summary>
    async ValueTask LetRead()
    {
        var pause = TimeSpan.FromMilliseconds(20);
        for (var waited = TimeSpan.Zero; outgoing.Reader.Count > ManyWaiting; waited += pause)
        {
            if (waited > world.Options.Silence) throw new BadFrameException("answers that nobody reads");
            await Task.Delay(pause, end.Token);
        }
    }

    async ValueTask<ReadResult> Hear()
    {
        for (var asked = false; ; asked = true)
        {
            if (PlayerId == null && Stopwatch.GetElapsedTime(began) > TimeToLogIn) throw new BadFrameException("no login");
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
            patience.CancelAfter(world.Options.Silence / 2);
            try
            {
                return await pipe.Input.ReadAsync(patience.Token);
            }
            catch (OperationCanceledException) when (!end.IsCancellationRequested)
            {
                if (asked && !Away) Send(new() { Disconnect = new() { Reason = Disconnect.Types.Reason.PingTimeout } });
                else Send(new() { Ping = new() { Id = ++pings } });
            }
        }
    }

    void Answer(FromClient request)
    {
        try
        {
            world.Do(() =>
            {
                if (!Dismissed) world.Registry.Dispatch(new Caller(world, this), request);
            });
        }
        catch (Exception error)
        {
            // The client may wait for this answer without end; a new connection frees it.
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
                if (!Frames.TryWrite(pipe.Output, message)) world.Log($"{message.MsgCase} is too long to send");
                if ((await pipe.Output.FlushAsync(end.Token)).IsCompleted) break;
            }
        }
        catch (Exception error) when (error is OperationCanceledException or IOException)
        {
            // Gone, or thrown out.
        }
        catch (Exception error)
        {
            world.Log($"Nothing more can be sent to {PlayerId}: {error}");
            await end.CancelAsync();
        }
    }
}

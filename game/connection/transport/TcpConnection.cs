/*
 * Run opens the socket, then reads and writes concurrently until the connection ends. Send only
 * puts frames into a channel that Write drains, and incoming frames become events that Tcp
 * delivers in its Update. Close, called by the owner or after a loss, ends both loops. Failures
 * also travel as events, because Tcp discards the task that Run returns.
 */
using System.Collections.Concurrent;
using System.IO.Pipelines;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Threading.Channels;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>One connection, from connecting to closing. It runs asynchronously and reports only through the event queue.</summary>
sealed class TcpConnection(ConcurrentQueue<TcpEvent> events, TimeSpan timeOut)
{
    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });
    readonly CancellationTokenSource closing = new();

    // Each changes only after the event that it stands for has been queued.
    volatile int localPort;
    volatile int received;
    volatile bool hasEnded;
    int sent;

    public TcpTraffic Traffic => new(localPort, sent, received, hasEnded);

    /// <summary>
    /// Frames sent before the connection opens wait in the channel. After Close the write is
    /// refused, so the frame is dropped and not counted.
    /// </summary>
    public void Send(byte[] frame)
    {
        if (outgoing.Writer.TryWrite(frame))
            sent++;
    }

    /// <summary>
    /// Completing the channel lets Write finish what is queued, while the cancellation stops Open
    /// and Read and starts the flush limit. Repeated calls have no further effect.
    /// </summary>
    public void Close()
    {
        outgoing.Writer.TryComplete();
        closing.Cancel();
    }

    public async Task Run(string host, int port, bool useSSL)
    {
        using var client = new TcpClient { NoDelay = true };
        if (await Open(client, host, port, useSSL) is not { } stream)
            return;
        await using (stream)
        {
            // Queued before reading starts, so that Connected precedes every message.
            events.Enqueue(new TcpEvent(this, TcpEventKind.Connected));
            localPort = ((IPEndPoint)client.Client.LocalEndPoint!).Port;
            var writing = Write(stream);
            await Read(stream);
            // Keeps the stream open until the remaining frames are flushed.
            await writing;
        }
    }

    async Task<Stream?> Open(TcpClient client, string host, int port, bool useSSL)
    {
        // Ends on Close or on the timeout, whichever comes first, and covers the TLS handshake as
        // well.
        using var deadline = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
        deadline.CancelAfter(timeOut);
        try
        {
            await client.ConnectAsync(host, port, deadline.Token);
            if (!useSSL)
                return client.GetStream();
            var secure = new SslStream(client.GetStream(), false, LocalServer.Trusts);
            await secure.AuthenticateAsClientAsync(new SslClientAuthenticationOptions { TargetHost = host }, deadline.Token);
            return secure;
        }
        catch (OperationCanceledException)
        {
            Fail("Connection timed out");
        }
        catch (SocketException)
        {
            Fail("Connection failed");
        }
        catch (Exception e)
        {
            Fail("Connection exception: " + e.Message);
        }

        return null;
    }

    async Task Read(Stream stream)
    {
        var input = PipeReader.Create(stream);
        try
        {
            while (true)
            {
                var result = await input.ReadAsync(closing.Token);
                var buffer = result.Buffer;
                // One read may hold several frames or only part of one. Frames that cannot be
                // unpacked are skipped but still counted.
                for (; PBPacker.TryCut(ref buffer, out var frame); received++)
                    if (PBPacker.Unpack(frame) is { } message)
                        events.Enqueue(new TcpEvent(this, TcpEventKind.Message, message));
                // Whole frames are consumed and the rest is marked as examined, so the next read
                // waits for more data. With a prefix of 20 and only 10 bytes buffered, nothing is
                // consumed and all 10 are kept.
                input.AdvanceTo(buffer.Start, buffer.End);
                if (result.IsCompleted)
                    break;
            }
        }
        catch (Exception e) when (e is OperationCanceledException or IOException or InvalidDataException)
        {
        }

        ReportLoss("Exception on reading stream");
    }

    async Task Write(Stream stream)
    {
        try
        {
            // After Close, frames that are already queued are still sent, until the timeout.
            using var deadline = new CancellationTokenSource();
            // Writes have no time limit until closing begins.
            await using var limit = closing.Token.Register(() => deadline.CancelAfter(timeOut));
            await foreach (var frame in outgoing.Reader.ReadAllAsync(CancellationToken.None))
                await stream.WriteAsync(frame, deadline.Token);
        }
        catch (Exception e)
        {
            ReportLoss("Exception: " + e);
        }
    }

    void Fail(string reason)
    {
        events.Enqueue(new TcpEvent(this, TcpEventKind.Failed, Reason: reason));
        hasEnded = true;
    }

    /// <summary>Both the reader and the writer may report the loss; the queue's consumer handles only the first report.</summary>
    void ReportLoss(string reason)
    {
        events.Enqueue(new TcpEvent(this, TcpEventKind.Lost, Reason: reason));
        hasEnded = true;
        // Stops the other loop: a failed read completes the channel for Write, and a failed write
        // cancels Read.
        Close();
    }
}

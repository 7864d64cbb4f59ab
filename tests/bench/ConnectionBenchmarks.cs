/*
 * Compares the whole path of a received message with parsing its bytes alone, in time and in
 * allocated memory. Both sides handle the same prepared message 1,000 times: Read only parses it,
 * while Receive takes it from a framed buffer through the packer and a queue to the listener.
 * WithConnection sets up the host and the listener for each measurement.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Collections.Concurrent;
using Google.Protobuf;
using Gridora.Connection;
using Gridora.Engine;

namespace Gridora.Tests.Bench;

/// <summary>Measures the overhead of receiving a message compared with only parsing it.</summary>
static class ConnectionBenchmarks
{
    const int Messages = 1000;

    static readonly byte[] envelope = new Envelope
    {
        FromServer = new()
        {
            WalletUpdates = new()
            {
                Updates =
                {
                    new Varnu.Lobby.WalletUpdates.Types.Update { ProductId = "energy", FinalAmount = 45, DeltaAmount = -5 },
                    new Varnu.Lobby.WalletUpdates.Types.Update { ProductId = "hard_currency", FinalAmount = 120, DeltaAmount = 20 },
                },
            },
        },
    }.ToByteArray();

    /// <summary>
    /// The frame is the message behind a four-byte length with the highest byte first on a
    /// little-endian machine; a length of 300 becomes 0, 0, 1, 44.
    /// </summary>
    static readonly byte[] frame = [.. BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(envelope.Length)), .. envelope];
    static readonly ConcurrentQueue<FromServer> queue = new();

    public static Benchmark[] All { get; } =
    [
        new("time from socket to listener, relative to parsing only", 1.5, () =>
            WithConnection(listener => Stopwatches.Ratio(() => Receive(listener), Read))),
        new("bytes allocated per message beyond parsing", 0, () =>
            WithConnection(listener => Math.Round((Allocated(() => Receive(listener)) - Allocated(Read)) / (double)Messages))),
    ];

    static double WithConnection(Func<ICommListener, double> measure)
    {
        using var host = new HeadlessHost();
        var manager = Node.Make("connection").Add<NetworkTcpManager>();
        var received = 0;
        Network.SubscribeToResponse<WalletUpdateMessage>(_ => received++);
        // This unmeasured pass proves that every message reaches the subscriber exactly once.
        // Otherwise a path that drops messages would look fast.
        Receive(manager);
        return received == Messages ? measure(manager) : throw new InvalidOperationException("The messages did not arrive");
    }

    static void Read()
    {
        for (var i = 0; i < Messages; i++)
            Envelope.Parser.ParseFrom(envelope.AsSpan());
    }

    /// <summary>The full receive path: split the frame off the stream, unpack it, queue it for the main thread, dispatch it.</summary>
    static void Receive(ICommListener listener)
    {
        for (var i = 0; i < Messages; i++)
        {
            var buffer = new ReadOnlySequence<byte>(frame);
            if (PBPacker.TryCut(ref buffer, out var cut) && PBPacker.Unpack(cut) is { } message)
                queue.Enqueue(message);
            if (queue.TryDequeue(out var next))
                listener.OnMessageRcv(next);
        }
    }

    /// <summary>
    /// Counts the current thread's allocations only, so the work must run entirely on the calling
    /// thread, as Receive and Read do.
    /// </summary>
    static long Allocated(Action work)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}

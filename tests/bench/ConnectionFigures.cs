/*
 * Measures what delivering a message adds to parsing it, as a ratio of times and as extra bytes
 * per message. WithLine creates a host and a network manager, checks delivery once and then hands
 * the manager to the measurement. That runs Receive, the full delivery, against Read, the bare
 * parse, over the same bytes and the same number of rounds.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Collections.Concurrent;
using Google.Protobuf;
using Gridora.Connection;
using Gridora.Engine;

namespace Gridora.Tests.Bench;

/// <summary>What a received message costs beyond being read.</summary>
static class ConnectionFigures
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
    /// PBPacker.TryCut finds the end of a message by the length in front of it, so the prefix must
    /// match the envelope and have its bytes reversed from little-endian order.
    /// </summary>
    static readonly byte[] frame = [.. BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(envelope.Length)), .. envelope];
    static readonly ConcurrentQueue<FromServer> queue = new();

    /// <summary>
    /// The difference in bytes is divided by 1,000 messages and rounded, so a stray 400 bytes in a
    /// whole run still count as 0.
    /// </summary>
    public static Figure[] All { get; } =
    [
        new("message from the line to its listener, against reading it", 1.5, () =>
            WithLine(line => Stopwatches.Ratio(() => Receive(line), Read))),
        new("bytes allocated for that beyond the message", 0, () =>
            WithLine(line => Math.Round((Allocated(() => Receive(line)) - Allocated(Read)) / (double)Messages))),
    ];

    static double WithLine(Func<ICommListener, double> measure)
    {
        using var host = new HeadlessHost();
        var manager = Node.Make("line").Add<NetworkTcpManager>();
        var heard = 0;
        Network.SubscribeToResponse<WalletUpdateMessage>(_ => heard++);
        // Delivery is checked before measuring: the count must be exactly 1,000, neither fewer nor
        // more.
        Receive(manager);
        return heard == Messages ? measure(manager) : throw new InvalidOperationException("The messages did not arrive");
    }

    static void Read()
    {
        for (var i = 0; i < Messages; i++)
            Envelope.Parser.ParseFrom(envelope.AsSpan());
    }

    /// <summary>The way of a message: cut off the stream, unpacked, queued for the main thread, handed to its listener.</summary>
    static void Receive(ICommListener line)
    {
        // Each message is queued and taken out in the same round, so the queue does not grow and
        // its cost stays that of one item.
        for (var i = 0; i < Messages; i++)
        {
            var buffer = new ReadOnlySequence<byte>(frame);
            if (PBPacker.TryCut(ref buffer, out var cut) && PBPacker.Unpack(cut) is { } message)
                queue.Enqueue(message);
            if (queue.TryDequeue(out var next))
                line.OnMessageRcv(next);
        }
    }

    static long Allocated(Action work)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}

/*
 * Stands in for the game's server on a loopback port that the system picks. Accept must come
 * before Next, and both block until the client connects or sends. One call to Next consumes one
 * frame: four bytes of big-endian length, then an Envelope of that many bytes.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;

namespace Gridora.Tests.Connection;

/// <summary>A TCP server that reads the game's requests and never replies.</summary>
public sealed class RecordingServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    TcpClient? client;

    public RecordingServer() => listener.Start();

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Accept() => client = listener.AcceptTcpClient();

    public FromClient Next()
    {
        var stream = client!.GetStream();
        var prefix = new byte[4];
        stream.ReadExactly(prefix);
        var frame = new byte[BinaryPrimitives.ReadInt32BigEndian(prefix)];
        stream.ReadExactly(frame);
        var envelope = Envelope.Parser.ParseFrom(frame);
        // A compressed envelope holds a complete Envelope in zlib form, so it is parsed a second
        // time and the caller gets the inner message.
        if (envelope.ZlibCompressedEnvelope is { } compressed)
        {
            var inflated = new ZLibStream(new MemoryStream(compressed.CompressedData.ToByteArray()), CompressionMode.Decompress);
            envelope = Envelope.Parser.ParseFrom(inflated);
        }

        return envelope.FromClient;
    }

    public void Dispose()
    {
        client?.Dispose();
        listener.Dispose();
    }
}

using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using Google.Protobuf;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>
/// Encodes and decodes frames: a four-byte length prefix, then an envelope, which is compressed above a size threshold.
/// </summary>
public static class PBPacker
{
    const int CompressionThreshold = 80;
    const int PrefixLength = 4;

    /// <summary>The maximum frame size, including the prefix. Both sides disconnect on larger frames.</summary>
    const int PACKET_MAX_SIZE = 16384;

    /// <summary>The maximum decompressed size, as a guard against decompression bombs.</summary>
    const int MaxInflatedSize = 4 << 20;
    const int MaxDepth = 100;

    public static byte[] Pack(FromClient message)
    {
        var envelope = new Envelope { FromClient = message };
        var size = envelope.CalculateSize();
        if (size > CompressionThreshold)
        {
            envelope = Compress(envelope, size);
            size = envelope.CalculateSize();
        }

        var frame = new byte[PrefixLength + size];
        BinaryPrimitives.WriteInt32BigEndian(frame, size);
        envelope.WriteTo(frame.AsSpan(PrefixLength));
        return frame;
    }

    /// <summary>Removes the next frame from the buffer, if it is complete.</summary>
    /// <exception cref="InvalidDataException">The length is invalid, so the rest of the stream is unreadable.</exception>
    public static bool TryCut(ref ReadOnlySequence<byte> buffer, out ReadOnlySequence<byte> frame)
    {
        frame = default;
        var reader = new SequenceReader<byte>(buffer);
        if (!reader.TryReadBigEndian(out int length))
            return false;
        if (length is < 0 or > PACKET_MAX_SIZE - PrefixLength)
            throw new InvalidDataException($"Invalid frame length: {length} bytes");
        if (reader.Remaining < length)
            return false;
        frame = buffer.Slice(PrefixLength, length);
        buffer = buffer.Slice(frame.End);
        return true;
    }

    /// <summary>Returns the server message in a frame, or null if there is no valid one. Later frames are not affected.</summary>
    public static FromServer? Unpack(ReadOnlySequence<byte> frame)
    {
        try
        {
            var envelope = frame.IsSingleSegment ? Envelope.Parser.ParseFrom(frame.FirstSpan) : Envelope.Parser.ParseFrom(frame);
            return (envelope.ZlibCompressedEnvelope is { } compressed ? Inflate(compressed.CompressedData) : envelope).FromServer;
        }
        catch (Exception e) when (e is InvalidProtocolBufferException or InvalidDataException)
        {
            Log.Warning("Received an invalid message!");
            return null;
        }
    }

    static Envelope Compress(Envelope envelope, int size)
    {
        using var compressed = new MemoryStream();
        using (var stream = new ZLibStream(compressed, CompressionLevel.SmallestSize, leaveOpen: true))
            envelope.WriteTo(stream);
        return new Envelope
        {
            ZlibCompressedEnvelope = new()
            {
                CompressedData = ByteString.CopyFrom(compressed.GetBuffer(), 0, (int)compressed.Length),
                UncompressedSize = (uint)size,
            },
        };
    }

    static Envelope Inflate(ByteString data)
    {
        var bytes = MemoryMarshal.TryGetArray(data.Memory, out var whole) ? whole : new ArraySegment<byte>(data.ToByteArray());
        using var inflated = new ZLibStream(new MemoryStream(bytes.Array!, bytes.Offset, bytes.Count), CompressionMode.Decompress);
        using var input = CodedInputStream.CreateWithLimits(inflated, MaxInflatedSize, MaxDepth);
        return Envelope.Parser.ParseFrom(input);
    }
}

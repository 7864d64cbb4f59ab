using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using Google.Protobuf;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>Turns messages into frames and back: a length in four bytes, then an envelope, compressed when it is worth it.</summary>
public static class PBPacker
{
    const int CompressionThreshold = 80;
    const int PrefixLength = 4;

    /// <summary>Of a frame with its length. Both sides hang up on longer ones.</summary>
    const int PACKET_MAX_SIZE = 16384;

    /// <summary>A short frame can hold a message that would fill the memory.</summary>
    const int LongestInflated = 4 << 20;
    const int DeepestNesting = 100;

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

    /// <summary>Takes the next frame off the buffer, if all of it is there.</summary>
    /// <exception cref="InvalidDataException">The length is none: from here on the bytes make no sense.</exception>
    public static bool TryCut(ref ReadOnlySequence<byte> buffer, out ReadOnlySequence<byte> frame)
    {
        frame = default;
        var reader = new SequenceReader<byte>(buffer);
        if (!reader.TryReadBigEndian(out int length))
            return false;
        if (length is < 0 or > PACKET_MAX_SIZE - PrefixLength)
            throw new InvalidDataException($"A frame of {length} bytes");
        if (reader.Remaining < length)
            return false;
        frame = buffer.Slice(PrefixLength, length);
        buffer = buffer.Slice(frame.End);
        return true;
    }

    /// <summary>The server's message in a frame; none when there is no such thing. The frames after it are not affected.</summary>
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
        using var input = CodedInputStream.CreateWithLimits(inflated, LongestInflated, DeepestNesting);
        return Envelope.Parser.ParseFrom(input);
    }
}

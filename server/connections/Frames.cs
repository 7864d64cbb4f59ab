/*
 * Turns the bytes of a client connection into requests and server messages into bytes.
 * Connection's read loop calls TryRead until it returns false; its write loop calls TryWrite and
 * then flushes the pipe. Larger envelopes travel zlib-compressed inside a second envelope, which
 * Compress builds and Parse unwraps through Inflate. Malformed input surfaces as
 * BadFrameException, on which Connection.Run stops reading and closes.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;
using System.IO.Pipelines;
using Google.Protobuf;

namespace Gridora.Server;

/// <summary>A protocol violation by the client.</summary>
sealed class BadFrameException(string message) : Exception(message);

/// <summary>Message framing: a four-byte big-endian length, then an envelope.</summary>
static class Frames
{
    /// <summary>Both sides disconnect on longer frames.</summary>
    const int MaxLength = 16384 - PrefixLength;
    const int PrefixLength = 4;
    /// <summary>A few bytes can inflate to gigabytes; no request is anywhere near this long.</summary>
    const int MaxInflatedLength = 128 * 1024;
    const int CompressionThreshold = 1024;

    /// <summary>Consumes the next message, if the buffer holds all of it.</summary>
    public static bool TryRead(ref ReadOnlySequence<byte> buffer, out FromClient? message)
    {
        message = null;
        if (buffer.Length < PrefixLength)
            return false;

        Span<byte> prefix = stackalloc byte[PrefixLength];
        buffer.Slice(0, PrefixLength).CopyTo(prefix);
        var length = BinaryPrimitives.ReadInt32BigEndian(prefix);
        // Checked before waiting for the body, so an absurd length fails at once instead of being
        // buffered for. The sum below is then at most 4 + 16380 and cannot overflow.
        if (length is < 0 or > MaxLength)
            throw new BadFrameException($"a frame of {length} bytes");
        // The buffer is left untouched, so the caller keeps the partial frame and tries again when
        // more bytes arrive.
        if (buffer.Length < PrefixLength + length)
            return false;

        message = Parse(buffer.Slice(PrefixLength, length));
        buffer = buffer.Slice(PrefixLength + length);
        return true;
    }

    /// <summary>Returns false if the message is too long for a frame.</summary>
    public static bool TryWrite(PipeWriter output, FromServer message)
    {
        var envelope = new Envelope { FromServer = message };
        if (envelope.CalculateSize() > CompressionThreshold)
            envelope = Compress(envelope);

        var length = envelope.CalculateSize();
        // Measured after compression and before anything is written, so a refused message leaves
        // no stray prefix in the stream.
        if (length > MaxLength)
            return false;

        BinaryPrimitives.WriteInt32BigEndian(output.GetSpan(PrefixLength), length);
        output.Advance(PrefixLength);
        envelope.WriteTo(output);
        return true;
    }

    static FromClient Parse(ReadOnlySequence<byte> bytes)
    {
        try
        {
            var envelope = Envelope.Parser.ParseFrom(bytes);
            // Only one layer is unwrapped: a compressed envelope inside another has no FromClient
            // and is refused below, as is an empty frame.
            if (envelope.ContentCase == Envelope.ContentOneofCase.ZlibCompressedEnvelope)
                envelope = Inflate(envelope.ZlibCompressedEnvelope.CompressedData);
            return envelope.FromClient ?? throw new BadFrameException("a frame without a request");
        }
        catch (Exception error) when (error is InvalidProtocolBufferException or InvalidDataException)
        {
            throw new BadFrameException("a malformed frame");
        }
    }

    static Envelope Inflate(ByteString data)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(MaxInflatedLength);
        try
        {
            using var inflated = new ZLibStream(new MemoryStream(data.ToByteArray()), CompressionMode.Decompress);
            var length = inflated.ReadAtLeast(buffer, MaxInflatedLength, throwOnEndOfStream: false);
            // Reading stops once the limit is reached: 131071 inflated bytes pass, 131072 are
            // refused.
            if (length >= MaxInflatedLength)
                throw new BadFrameException("a frame that inflates beyond the limit");
            return Envelope.Parser.ParseFrom(buffer, 0, length);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    static Envelope Compress(Envelope envelope)
    {
        using var compressed = new MemoryStream();
        // Disposing the zlib stream writes its last block, so this must end before the length is
        // read; leaveOpen keeps the memory stream usable.
        using (var stream = new ZLibStream(compressed, CompressionLevel.Optimal, leaveOpen: true))
            envelope.WriteTo(stream);
        return new Envelope
        {
            ZlibCompressedEnvelope = new()
            {
                CompressedData = ByteString.CopyFrom(compressed.GetBuffer(), 0, (int)compressed.Length),
                UncompressedSize = (uint)envelope.CalculateSize(),
            },
        };
    }
}

/*
 * Decodes a WAV file held in memory into a SoundClip with float samples. The public Read walks the
 * chunks, remembers the format chunk and passes it with the first data chunk to the private Read,
 * which checks the format and converts sample by sample. The format must therefore come before the
 * data, and chunks after the data are ignored.
 */
using System.Buffers.Binary;

namespace Gridora.Engine;

static class WavFile
{
    const int Pcm = 1, Float = 3, Extended = 0xFFFE;

    public static SoundClip Read(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException($"Sound '{name}' is not a WAV file.");

        ReadOnlySpan<byte> form = default;
        for (var rest = file[12..]; rest.Length >= 8;)
        {
            // Programs that write to a pipe leave the length unset; the data then runs to the end of the file.
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]), (uint)rest.Length - 8);
            // The length is capped to the bytes that remain, so a truncated file still yields the
            // samples it has.
            var chunk = rest.Slice(8, length);
            if (rest[..4].SequenceEqual("fmt "u8))
                form = chunk;
            else if (rest[..4].SequenceEqual("data"u8))
                return Read(name, form, chunk);
            // Chunks are padded to an even length: one of 5 bytes advances by 8 + 5 + 1 = 14. Min
            // covers a missing pad byte at the end of the file.
            rest = rest[Math.Min(8 + length + length % 2, rest.Length)..];
        }
        throw new InvalidDataException($"Sound '{name}' has no data chunk.");
    }

    static SoundClip Read(string name, ReadOnlySpan<byte> form, ReadOnlySpan<byte> data)
    {
        // Also catches data without a preceding format chunk, as form is then empty.
        if (form.Length < 16)
            throw new InvalidDataException($"Sound '{name}' has no valid format chunk.");
        int kind = BinaryPrimitives.ReadUInt16LittleEndian(form);
        // The extended format keeps the actual tag in the first two bytes of its sub-format, at
        // offset 24. If the chunk is too short for that, the tag stays Extended and is rejected
        // below.
        if (kind == Extended && form.Length >= 26)
            kind = BinaryPrimitives.ReadUInt16LittleEndian(form[24..]);
        int channels = BinaryPrimitives.ReadUInt16LittleEndian(form[2..]);
        var rate = BinaryPrimitives.ReadInt32LittleEndian(form[4..]);
        int bits = BinaryPrimitives.ReadUInt16LittleEndian(form[14..]);
        if (channels is not (1 or 2) || rate <= 0 || (kind, bits) is not ((Pcm, 8 or 16 or 24 or 32) or (Float, 32)))
            throw new InvalidDataException(
                $"Sound '{name}' has an unsupported format: tag {kind}, {channels} channels, {bits} bits, {rate} Hz.");

        var size = bits / 8;
        // Drops an incomplete last frame: 10 bytes of 16-bit stereo give 10 / 4 = 2 frames, so 4
        // interleaved samples.
        var samples = new float[data.Length / (size * channels) * channels];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = Sample(data.Slice(i * size, size), kind);
        return new SoundClip(name, samples, channels, rate);
    }

    /// <summary>
    /// Integers are scaled to between -1 and 1. 8-bit samples are unsigned around 128, so 0 becomes
    /// -1. 24-bit ones fill the upper three bytes of an int, which puts their sign bit in place.
    /// Floats pass unchanged.
    /// </summary>
    static float Sample(ReadOnlySpan<byte> bytes, int kind) => bytes.Length switch
    {
        1 => (bytes[0] - 128) / 128f,
        2 => BinaryPrimitives.ReadInt16LittleEndian(bytes) / 32768f,
        3 => (bytes[0] << 8 | bytes[1] << 16 | bytes[2] << 24) / 2147483648f,
        _ when kind == Float => BinaryPrimitives.ReadSingleLittleEndian(bytes),
        _ => BinaryPrimitives.ReadInt32LittleEndian(bytes) / 2147483648f,
    };
}

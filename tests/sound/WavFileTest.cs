/*
 * Checks SoundClip.Read against small WAV files that Wav assembles in memory, covering the scaling
 * of samples, the length of the data and the files that must be refused.
 */
using Gridora.Engine;

namespace Gridora.Tests.Sound;

public class WavFileTest
{
    /// <summary>A file with an unknown chunk of odd length before the data.</summary>
    static byte[] Wav(int kind, int bits, byte[] data, int channels = 1, uint? length = null)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF\0\0\0\0WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)kind);
        writer.Write((short)channels);
        writer.Write(24_000);
        writer.Write(24_000 * channels * bits / 8);
        writer.Write((short)(channels * bits / 8));
        writer.Write((short)bits);
        // The chunk declares three bytes, and RIFF pads it with a fourth to an even length. A
        // reader that does not skip the padding misses the data chunk.
        writer.Write("LIST\u0003\0\0\0abc\0data"u8);
        writer.Write(length ?? (uint)data.Length);
        writer.Write(data);
        return file.ToArray();
    }

    /// <summary>
    /// Both samples stand for 0.5 and -1 in each format. Eight-bit samples are unsigned around 128,
    /// so 192 gives 64 / 128; the wider integers are signed and little-endian, and kind 3 holds
    /// floats.
    /// </summary>
    [Theory]
    [InlineData(1, 8, new byte[] { 192, 0 })]
    [InlineData(1, 16, new byte[] { 0, 64, 0, 128 })]
    [InlineData(1, 24, new byte[] { 0, 0, 64, 0, 0, 128 })]
    [InlineData(1, 32, new byte[] { 0, 0, 0, 64, 0, 0, 0, 128 })]
    [InlineData(3, 32, new byte[] { 0, 0, 0, 63, 0, 0, 128, 191 })]
    public void Samples_of_every_bit_depth_are_read(int kind, int bits, byte[] data)
    {
        var clip = SoundClip.Read("clip", Wav(kind, bits, data));
        Assert.Equal([0.5f, -1], clip.Samples.ToArray());
        Assert.Equal((24_000, 2 / 24_000.0), (clip.Rate, clip.Length));
    }

    [Fact]
    public void Data_of_unspecified_length_runs_to_the_end_of_the_file()
    {
        // A stereo frame takes four bytes here, so the last three of the seven are an incomplete
        // frame and are dropped.
        var clip = SoundClip.Read("clip", Wav(1, 16, [0, 64, 0, 128, 0, 64, 0], channels: 2, length: uint.MaxValue));
        Assert.Equal([0.5f, -1], clip.Samples.ToArray());
        Assert.Equal(1, clip.Frames);
    }

    [Fact]
    public void An_unsupported_file_throws_with_the_sounds_name()
    {
        var whole = Wav(1, 16, [0, 64]);
        // The cuts fall right before the contents of the format chunk and inside the header of the
        // chunk after it.
        byte[][] bad = [[], [.. "OggS and more bytes"u8], whole[..20], whole[..40], Wav(1, 12, [0, 0]), Wav(1, 16, [0, 0], channels: 0), Wav(2, 16, [0, 0])];
        Assert.All(bad, file => Assert.Contains("'kick'", Assert.Throws<InvalidDataException>(() => SoundClip.Read("kick", file)).Message));
    }
}

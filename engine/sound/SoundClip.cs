namespace Gridora.Engine;

/// <summary>A recorded or computed sound: two floats a frame, between -1 and 1.</summary>
public sealed class SoundClip : Asset
{
    readonly float[] stereo;

    /// <summary>Takes samples of one channel, or of two in turn.</summary>
    public SoundClip(string name, float[] samples, int channels = 1, int rate = IAudioDevice.Rate)
    {
        Name = name;
        Rate = rate;
        stereo = channels == 2 ? samples : Spread(samples);
    }

    /// <summary>Frames a second.</summary>
    public int Rate { get; }

    public int Frames => stereo.Length / 2;

    /// <summary>In seconds.</summary>
    public double Length => (double)Frames / Rate;

    /// <summary>Left and right in turn.</summary>
    public ReadOnlySpan<float> Stereo => stereo;

    /// <summary>Reads a WAV file; the clip has the file's name.</summary>
    public static SoundClip Load(string file) => Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));

    /// <summary>Reads the bytes of a WAV file: whole numbers of 8 to 32 bits, or floats.</summary>
    /// <exception cref="InvalidDataException">They are not such a file.</exception>
    public static SoundClip Read(string name, ReadOnlySpan<byte> wav) => WavFile.Read(name, wav);

    static float[] Spread(float[] samples)
    {
        var stereo = new float[samples.Length * 2];
        for (var i = 0; i < stereo.Length; i++)
            stereo[i] = samples[i / 2];
        return stereo;
    }
}

namespace Gridora.Engine;

/// <summary>A recorded or synthesized sound: two floats per frame, between -1 and 1.</summary>
public sealed class SoundClip : Asset
{
    readonly float[] stereo;

    /// <summary>Takes mono or interleaved stereo samples.</summary>
    public SoundClip(string name, float[] samples, int channels = 1, int rate = IAudioDevice.Rate)
    {
        Name = name;
        Rate = rate;
        stereo = channels == 2 ? samples : Spread(samples);
    }

    /// <summary>The sample rate in Hz.</summary>
    public int Rate { get; }

    public int Frames => stereo.Length / 2;

    /// <summary>In seconds.</summary>
    public double Length => (double)Frames / Rate;

    /// <summary>Interleaved left and right samples.</summary>
    public ReadOnlySpan<float> Stereo => stereo;

    /// <summary>Reads a WAV file; the clip is named after it.</summary>
    public static SoundClip Load(string file) => Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));

    /// <summary>Decodes a WAV file with 8- to 32-bit integer samples or float samples.</summary>
    /// <exception cref="InvalidDataException">The bytes are not such a file.</exception>
    public static SoundClip Read(string name, ReadOnlySpan<byte> wav) => WavFile.Read(name, wav);

    static float[] Spread(float[] samples)
    {
        var stereo = new float[samples.Length * 2];
        for (var i = 0; i < stereo.Length; i++)
            stereo[i] = samples[i / 2];
        return stereo;
    }
}

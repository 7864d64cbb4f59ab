namespace Gridora.Engine;

/// <summary>A recorded or synthesized sound: one float per frame and channel, between -1 and 1.</summary>
public sealed class SoundClip : Asset
{
    readonly float[] samples;

    /// <summary>Takes mono or interleaved stereo samples.</summary>
    public SoundClip(string name, float[] samples, int channels = 1, int rate = IAudioDevice.Rate)
    {
        Name = name;
        Rate = rate;
        Channels = channels;
        this.samples = samples;
    }

    /// <summary>The sample rate in Hz.</summary>
    public int Rate { get; }

    /// <summary>1 or 2.</summary>
    public int Channels { get; }

    public int Frames => samples.Length / Channels;

    /// <summary>In seconds.</summary>
    public double Length => (double)Frames / Rate;

    /// <summary>Left and right are interleaved if there are two channels.</summary>
    public ReadOnlySpan<float> Samples => samples;

    /// <summary>Reads a WAV file; the clip is named after it.</summary>
    public static SoundClip Load(string file) => Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));

    /// <summary>Decodes a WAV file with 8- to 32-bit integer samples or float samples.</summary>
    /// <exception cref="InvalidDataException">The bytes are not such a file.</exception>
    public static SoundClip Read(string name, ReadOnlySpan<byte> wav) => WavFile.Read(name, wav);
}

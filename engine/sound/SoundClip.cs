namespace Gridora.Engine;

/// <summary>A synthesized sound: one float per frame and channel, between -1 and 1.</summary>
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
}

namespace Gridora.Engine;

/// <summary>A synthesized sound: mono samples between -1 and 1, at the rate of the audio output.</summary>
public sealed class SoundClip : Asset
{
    readonly float[] samples;

    public SoundClip(string name, float[] samples)
    {
        Name = name;
        this.samples = samples;
    }

    public ReadOnlySpan<float> Samples => samples;
}

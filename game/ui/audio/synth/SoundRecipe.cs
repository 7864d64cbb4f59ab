using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Describes how a sound is synthesized. All sounds are normalized to the same peak; the caller sets the playback volume.
/// </summary>
public sealed class SoundRecipe(params SoundLayer[] layers)
{
    /// <summary>Half of full scale, to leave headroom for simultaneous sounds.</summary>
    internal const float Peak = 0.5f;

    const float EchoDelay = 0.13f;
    const int Echoes = 4;

    /// <summary>The length in seconds of the crossfade from a loop's end into its start.</summary>
    const float CrossfadeSeconds = 0.5f;

    /// <summary>Set below 1 for piercing sounds, which would seem the loudest at the common peak.</summary>
    public float Level { get; init; } = 1;

    /// <summary>The feedback gain of each echo.</summary>
    public float Echo { get; init; }

    /// <summary>Whether the sound loops seamlessly.</summary>
    public bool Loops { get; init; }

    public SoundClip Make(string name)
    {
        var length = layers.Max(l => l.At + l.Length) + (Echo > 0 ? Echoes * EchoDelay : 0);
        var samples = new float[(int)(length * IAudioDevice.Rate) + 1];
        foreach (var layer in layers)
            layer.AddTo(samples);
        if (Echo > 0)
            AddEchoes(samples);
        if (Loops)
            samples = Join(samples);
        var scale = Peak * Level / samples.Max(Math.Abs);
        foreach (ref var sample in samples.AsSpan())
            sample *= scale;
        return new SoundClip(name, samples);
    }

    /// <summary>Adds the echoes. Each is low-pass filtered again, like a reflection from a wall.</summary>
    void AddEchoes(float[] samples)
    {
        var delay = (int)(EchoDelay * IAudioDevice.Rate);
        float dull = 0;
        for (var i = delay; i < samples.Length; i++)
        {
            dull += (samples[i - delay] - dull) * 0.3f;
            samples[i] += dull * Echo;
        }

        for (var i = 0; i < delay; i++)
            samples[^(i + 1)] *= (float)i / delay;
    }

    static float[] Join(float[] samples)
    {
        var seam = (int)(CrossfadeSeconds * IAudioDevice.Rate);
        var loop = samples[..^seam];
        for (var i = 0; i < seam; i++)
        {
            // Equal-power crossfade: uncorrelated noise adds by power, not by amplitude.
            var share = MathF.PI / 2 * i / seam;
            loop[i] = samples[i] * MathF.Sin(share) + samples[loop.Length + i] * MathF.Cos(share);
        }

        return loop;
    }
}

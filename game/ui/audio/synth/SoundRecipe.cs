using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>What a sound is made of. All sounds come out with the same peak; how loud one is played is not its business.</summary>
sealed class SoundRecipe(params SoundLayer[] layers)
{
    /// <summary>Half of what there is: several sounds at once must still fit.</summary>
    internal const float Peak = 0.5f;

    const float EchoDelay = 0.13f;
    const int Echoes = 4;

    /// <summary>Seconds at the end of a loop that are laid over its beginning.</summary>
    const float Seam = 0.5f;

    /// <summary>Less than 1 for what pierces: by its peak alone it would be the loudest of all.</summary>
    public float Level { get; init; } = 1;

    /// <summary>How much of the sound comes back each time.</summary>
    public float Echo { get; init; }

    /// <summary>Goes on from its end to its beginning without a gap.</summary>
    public bool Loops { get; init; }

    public SoundClip Make(string name)
    {
        var length = layers.Max(l => l.At + l.Length) + (Echo > 0 ? Echoes * EchoDelay : 0);
        var samples = new float[(int)(length * IAudioDevice.Rate) + 1];
        foreach (var layer in layers)
            layer.AddTo(samples);
        if (Echo > 0)
            Repeat(samples);
        if (Loops)
            samples = Join(samples);
        var scale = Peak * Level / samples.Max(Math.Abs);
        return new SoundClip(name, [.. samples.Select(s => s * scale)]);
    }

    /// <summary>Adds the echoes, each duller than the one before, as walls give them back.</summary>
    void Repeat(float[] samples)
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
        var seam = (int)(Seam * IAudioDevice.Rate);
        var loop = samples[..^seam];
        for (var i = 0; i < seam; i++)
        {
            // Two different noises add up by their power, not by their height.
            var share = MathF.PI / 2 * i / seam;
            loop[i] = samples[i] * MathF.Sin(share) + samples[loop.Length + i] * MathF.Cos(share);
        }

        return loop;
    }
}

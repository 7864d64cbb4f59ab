using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// One layer of a <see cref="SoundRecipe"/>, with an attack, hold and decay envelope. The envelope reaches zero exactly at the end,
/// which prevents clicks. All times are in seconds.
/// </summary>
public abstract record SoundLayer(float Length)
{
    /// <summary>Filter coefficients are recomputed once per this many samples.</summary>
    const int Block = 32;

    public float At { get; init; }

    public float Rise { get; init; } = 0.003f;

    public float Hold { get; init; }

    /// <summary>The decay rate after the hold: 0 is linear, 5 sounds like a struck string.</summary>
    public float Fall { get; init; } = 4;

    /// <summary>The peak level relative to the other layers.</summary>
    public float Level { get; init; } = 1;

    /// <summary>Low-pass cutoff frequency.</summary>
    public Glide? Below { get; init; }

    /// <summary>High-pass cutoff frequency.</summary>
    public Glide? Above { get; init; }

    /// <summary>The depth of random amplitude modulation, as in a crowd.</summary>
    public float Waver { get; init; }

    internal void AddTo(float[] mix)
    {
        var samples = new float[(int)(Length * IAudioDevice.Rate)];
        Fill(samples);
        // Two passes give a steeper roll-off.
        for (var pass = 0; pass < 2; pass++)
        {
            if (Below is { } below)
                Filter(samples, below, high: false);
            if (Above is { } above)
                Filter(samples, above, high: true);
        }

        var waver = new Waver(Waver, samples.Length);
        float peak = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] *= Envelope((float)i / IAudioDevice.Rate) * waver.Next();
            peak = Math.Max(peak, Math.Abs(samples[i]));
        }

        var start = (int)(At * IAudioDevice.Rate);
        for (var i = 0; i < samples.Length; i++)
            mix[start + i] += samples[i] * Level / peak;
    }

    private protected abstract void Fill(Span<float> samples);

    float Envelope(float time)
    {
        if (time < Rise)
            return MathF.Pow(MathF.Sin(MathF.PI / 2 * time / Rise), 2);
        if (time < Rise + Hold)
            return 1;
        var rest = 1 - (time - Rise - Hold) / (Length - Rise - Hold);
        return Fall == 0 ? rest : (MathF.Exp(Fall * (rest - 1)) - MathF.Exp(-Fall)) / (1 - MathF.Exp(-Fall));
    }

    /// <summary>A two-pole filter whose cutoff can sweep over time.</summary>
    static void Filter(float[] samples, Glide cutoff, bool high)
    {
        float first = 0, second = 0, g = 0, share = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Block == 0)
            {
                // The cutoff moves fastest at the start, where the sound is loudest.
                var rest = 1 - (float)i / samples.Length;
                g = MathF.Tan(MathF.PI * Math.Min(cutoff.At(1 - rest * rest) / IAudioDevice.Rate, 0.45f));
                share = 1 / (1 + g * (g + MathF.Sqrt(2)));
            }

            var band = share * (first + g * (samples[i] - second));
            var low = second + g * band;
            first = 2 * band - first;
            second = 2 * low - second;
            samples[i] = high ? samples[i] - MathF.Sqrt(2) * band - low : low;
        }
    }
}

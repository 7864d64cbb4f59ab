using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// One voice of a <see cref="SoundRecipe"/>. It swells, holds and dies away, and reaches silence exactly at its end: that is
/// why nothing ever clicks. All times are seconds.
/// </summary>
abstract record SoundLayer(float Length)
{
    /// <summary>The filters follow their glide in blocks of so many samples.</summary>
    const int Block = 32;

    public float At { get; init; }

    public float Rise { get; init; } = 0.003f;

    public float Hold { get; init; }

    /// <summary>How fast it dies after the hold: 0 is a straight line, 5 a struck string.</summary>
    public float Fall { get; init; } = 4;

    /// <summary>Its peak beside the other layers.</summary>
    public float Level { get; init; } = 1;

    /// <summary>What lies above is taken away.</summary>
    public Glide? Below { get; init; }

    /// <summary>What lies below is taken away.</summary>
    public Glide? Above { get; init; }

    /// <summary>How deep the loudness wavers by chance, as that of many people does.</summary>
    public float Waver { get; init; }

    internal void AddTo(float[] mix)
    {
        var samples = new float[(int)(Length * IAudioDevice.Rate)];
        Fill(samples);
        // Twice, so that what is cut off is really gone.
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
            samples[i] *= Loudness((float)i / IAudioDevice.Rate) * waver.Next();
            peak = Math.Max(peak, Math.Abs(samples[i]));
        }

        var start = (int)(At * IAudioDevice.Rate);
        for (var i = 0; i < samples.Length; i++)
            mix[start + i] += samples[i] * Level / peak;
    }

    private protected abstract void Fill(Span<float> samples);

    float Loudness(float time)
    {
        if (time < Rise)
            return MathF.Pow(MathF.Sin(MathF.PI / 2 * time / Rise), 2);
        if (time < Rise + Hold)
            return 1;
        var rest = 1 - (time - Rise - Hold) / (Length - Rise - Hold);
        return Fall == 0 ? rest : (MathF.Exp(Fall * (rest - 1)) - MathF.Exp(-Fall)) / (1 - MathF.Exp(-Fall));
    }

    /// <summary>A filter of two poles that may glide while it runs.</summary>
    static void Filter(float[] samples, Glide corner, bool high)
    {
        float first = 0, second = 0, g = 0, share = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Block == 0)
            {
                // It moves most at the beginning, while there is most to hear.
                var rest = 1 - (float)i / samples.Length;
                g = MathF.Tan(MathF.PI * Math.Min(corner.At(1 - rest * rest) / IAudioDevice.Rate, 0.45f));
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

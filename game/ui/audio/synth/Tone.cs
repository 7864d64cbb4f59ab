using Gridora.Engine;

namespace Gridora.Ui;

public enum Wave { Sine, Triangle, Square, Saw }

/// <summary>A pitched note. Extra voices are quieter and slightly detuned, which gives a chorus effect.</summary>
public sealed record Tone(Wave Wave, Glide Pitch, float Length) : SoundLayer(Length)
{
    /// <summary>The detuning between adjacent voices, as a fraction of the pitch.</summary>
    const float Detune = 0.004f;

    /// <summary>The gain of the extra voices. Equally loud voices would periodically cancel out.</summary>
    const float ExtraVoiceGain = 0.35f;

    public int Voices { get; init; } = 1;

    /// <summary>Vibrato depth as a fraction of the pitch. <see cref="ShakeRate"/> is its rate in hertz.</summary>
    public float Shake { get; init; }

    public float ShakeRate { get; init; } = 6;

    private protected override void Fill(Span<float> samples)
    {
        for (var voice = 0; voice < Voices; voice++)
        {
            var tuning = 1 + (voice % 2 == 0 ? Detune : -Detune) * ((voice + 1) / 2);
            var loudness = voice == 0 ? 1 : ExtraVoiceGain;
            var phase = 0f;
            for (var i = 0; i < samples.Length; i++)
            {
                var shake = Shake == 0 ? 1 : 1 + Shake * MathF.Sin(2 * MathF.PI * ShakeRate * i / IAudioDevice.Rate);
                var step = Pitch.At((float)i / samples.Length) * tuning * shake / IAudioDevice.Rate;
                samples[i] += loudness * Shape(phase, step);
                phase += step;
                phase -= MathF.Floor(phase);
            }
        }
    }

    float Shape(float phase, float step) => Wave switch
    {
        Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
        Wave.Square => (phase < 0.5f ? 1 : -1) + Smooth(phase, step) - Smooth((phase + 0.5f) % 1, step),
        Wave.Saw => 2 * phase - 1 - Smooth(phase, step),
        _ => MathF.Sin(2 * MathF.PI * phase),
    };

    /// <summary>Smooths a rising edge at phase 0 (PolyBLEP). A sharp edge would alias.</summary>
    static float Smooth(float phase, float step)
    {
        if (phase < step)
            return -MathF.Pow(1 - phase / step, 2);
        return phase > 1 - step ? MathF.Pow(1 - (1 - phase) / step, 2) : 0;
    }
}

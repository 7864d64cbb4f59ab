using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Random amplitude modulation at about 6 Hz. It ends at its starting value, so it can loop.</summary>
struct Waver
{
    const float PerSecond = 6;

    readonly float[] points;
    readonly float step;
    float at;

    public Waver(float depth, int samples)
    {
        points = new float[Math.Max(1, (int)MathF.Round(samples * PerSecond / IAudioDevice.Rate))];
        step = (float)points.Length / samples;
        var random = new Random(samples);
        for (var i = 0; i < points.Length; i++)
            points[i] = 1 - depth * random.NextSingle();
    }

    public float Next()
    {
        var i = (int)at;
        var share = at - i;
        at += step;
        share = share * share * (3 - 2 * share);
        return float.Lerp(points[i % points.Length], points[(i + 1) % points.Length], share);
    }
}

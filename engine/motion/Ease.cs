namespace Gridora.Engine;

/// <summary>Easing curves from 0 to 1 over a time of 0 to 1. They are ordinary curves, so a clip or a button can supply its own.</summary>
public static class Ease
{
    public static Curve Straight { get; } = new(new(0, 0), new(1, 1)) { Name = "straight" };

    /// <summary>Starts fast and slows down: 1 - (1 - t)³.</summary>
    public static Curve OutCubic { get; } = new(new(0, 0, 0, 3), new(1, 1, 0, 0)) { Name = "out-cubic" };

    /// <summary>Overshoots by 10 % and settles back.</summary>
    public static Curve OutBack { get; } = new(new(0, 0, 0, 4.70158f), new(1, 1, 0, 0)) { Name = "out-back" };

    /// <summary>Starts and ends gently.</summary>
    public static Curve InOut { get; } = new(new(0, 0, 0, 0), new(1, 1, 0, 0)) { Name = "in-out" };

    /// <summary>Half a cosine wave: played forwards and backwards, it oscillates smoothly.</summary>
    public static Curve Sine { get; } = new([.. Enumerable.Range(0, 5).Select(i => WaveAt(i / 4f))]) { Name = "sine" };

    static CurveKey WaveAt(float time)
    {
        var slope = MathF.PI / 2 * MathF.Sin(MathF.PI * time);
        return new CurveKey(time, (1 - MathF.Cos(MathF.PI * time)) / 2, slope, slope);
    }
}

namespace Gridora.Engine;

/// <summary>How a movement gets from 0 to 1 within one second. All are plain curves, so a clip or a button may bring its own.</summary>
public static class Ease
{
    public static Curve Straight { get; } = new(new(0, 0), new(1, 1)) { Name = "straight" };

    /// <summary>Quick at first, then ever slower: 1 - (1 - t)³.</summary>
    public static Curve OutCubic { get; } = new(new(0, 0, 0, 3), new(1, 1, 0, 0)) { Name = "out-cubic" };

    /// <summary>Shoots a tenth past its goal and comes back.</summary>
    public static Curve OutBack { get; } = new(new(0, 0, 0, 4.70158f), new(1, 1, 0, 0)) { Name = "out-back" };

    /// <summary>Starts and ends gently.</summary>
    public static Curve InOut { get; } = new(new(0, 0, 0, 0), new(1, 1, 0, 0)) { Name = "in-out" };

    /// <summary>Half a wave: there and back again it swings without a stop.</summary>
    public static Curve Sine { get; } = new([.. Enumerable.Range(0, 5).Select(i => WaveAt(i / 4f))]) { Name = "sine" };

    static CurveKey WaveAt(float time)
    {
        var slope = MathF.PI / 2 * MathF.Sin(MathF.PI * time);
        return new CurveKey(time, (1 - MathF.Cos(MathF.PI * time)) / 2, slope, slope);
    }
}

namespace Gridora.Engine;

/// <summary>Paces the frames so that they start at even intervals.</summary>
public sealed class FramePace
{
    public const double Usual = 1.0 / 60;

    double last = double.NegativeInfinity;

    /// <summary>
    /// Seconds to sleep from <paramref name="now"/>. <paramref name="distance"/> is the frame interval. There is no catching up after a
    /// late frame: the next ones are timed from it.
    /// </summary>
    public double Next(double now, double distance)
    {
        last = Math.Max(last + distance, now);
        return last - now;
    }
}

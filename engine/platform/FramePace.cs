namespace Gridora.Engine;

/// <summary>Says when the next frame is due, so that frames begin at even distances.</summary>
public sealed class FramePace
{
    public const double Usual = 1.0 / 60;

    double last = double.NegativeInfinity;

    /// <summary>
    /// Seconds to sleep from <paramref name="now"/> on. <paramref name="distance"/> is the time from one frame to the next.
    /// A late frame is not made up for: the next ones keep their distance to it.
    /// </summary>
    public double Next(double now, double distance)
    {
        last = Math.Max(last + distance, now);
        return last - now;
    }
}

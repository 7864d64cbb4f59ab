using System.Diagnostics;

namespace Gridora.Tests.Bench;

/// <summary>
/// Times work on a busy machine: the work is repeated for a while and the best time is taken. Short workloads have the best chance to
/// run uninterrupted.
/// </summary>
static class Stopwatches
{
    static readonly TimeSpan longEnough = TimeSpan.FromSeconds(5);

    /// <summary>The ratio of the best times. The two run alternately, so that both see the same machine load.</summary>
    public static double Ratio(Action measured, Action against)
    {
        var best = (Measured: double.MaxValue, Against: double.MaxValue);
        for (var began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began) < longEnough;)
            best = (Math.Min(best.Measured, Time(measured)), Math.Min(best.Against, Time(against)));
        return best.Measured / best.Against;
    }

    public static double Milliseconds(Action measured)
    {
        var best = double.MaxValue;
        for (var began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began) < longEnough;)
            best = Math.Min(best, Time(measured));
        return best;
    }

    static double Time(Action work)
    {
        var began = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }
}

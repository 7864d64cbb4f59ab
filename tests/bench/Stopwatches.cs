using System.Diagnostics;

namespace Gridora.Tests.Bench;

/// <summary>
/// Times work on a machine that does other things too: it is done again and again for a while, and its best time stands
/// for it. Short pieces of work have the best chance to run undisturbed.
/// </summary>
static class Stopwatches
{
    static readonly TimeSpan longEnough = TimeSpan.FromSeconds(2);

    /// <summary>How much longer the one takes than the other. They run in turns, so that both meet the same machine.</summary>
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

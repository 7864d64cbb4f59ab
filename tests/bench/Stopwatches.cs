using System.Diagnostics;

namespace Gridora.Tests.Bench;

/// <summary>Times work so that one disturbance doesn't count: the best of several rounds stands for all.</summary>
static class Stopwatches
{
    const int Rounds = 15;

    /// <summary>How much longer the one takes than the other. They run in turns, so that both meet the same machine.</summary>
    public static double Ratio(Action measured, Action against)
    {
        var best = (Measured: double.MaxValue, Against: double.MaxValue);
        for (var i = 0; i < Rounds; i++)
            best = (Math.Min(best.Measured, Time(measured)), Math.Min(best.Against, Time(against)));
        return best.Measured / best.Against;
    }

    public static double Milliseconds(Action measured) => Enumerable.Range(0, Rounds).Min(_ => Time(measured));

    static double Time(Action work)
    {
        var began = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }
}

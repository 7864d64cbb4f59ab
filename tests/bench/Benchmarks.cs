using System.Globalization;
using Gridora.Engine;

namespace Gridora.Tests.Bench;

/// <summary>The benchmarks that `./test bench` runs. Add new ones here.</summary>
static class Benchmarks
{
    static readonly Benchmark[] all =
    [
        .. DrawingBenchmarks.All,
        .. PlayScreenBenchmarks.All,
        .. StartBenchmarks.All,
        .. Chat.ChatBenchmarks.All,
        .. ConnectionBenchmarks.All,
        .. ConfigurationBenchmarks.All,
    ];

    /// <summary>Prints one line per benchmark. Returns a non-zero exit code if any exceeds its limit.</summary>
    public static int Run()
    {
        Log.Written = null;
        var isOver = false;
        foreach (var (name, limit, measure) in all)
        {
            var value = measure();
            isOver |= value > limit;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}: {value:0.##}, at most {limit}"));
        }

        return isOver ? 1 : 0;
    }
}

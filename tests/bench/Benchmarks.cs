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
        .. MemoryBenchmarks.All,
        .. StartBenchmarks.All,
        .. Chat.ChatBenchmarks.All,
        .. Promotions.OfferBenchmarks.All,
        .. ConnectionBenchmarks.All,
        .. ConfigurationBenchmarks.All,
        .. Economy.EconomyBenchmarks.All,
    ];

    /// <summary>Prints one line per benchmark whose name contains the text. Returns a non-zero exit code if any exceeds its limit.</summary>
    public static int Run(string part)
    {
        Log.Written = null;
        var isOver = false;
        foreach (var (name, limit, measure, isMinimum) in all.Where(benchmark => benchmark.Name.Contains(part, StringComparison.OrdinalIgnoreCase)))
        {
            var value = measure();
            isOver |= isMinimum ? value < limit : value > limit;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}: {value:0.##}, at {(isMinimum ? "least" : "most")} {limit}"));
        }

        return isOver ? 1 : 0;
    }
}

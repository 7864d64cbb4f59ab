using System.Globalization;

namespace Gridora.Tests.Bench;

/// <summary>All that `./test bench` measures. A new figure is added here.</summary>
static class Figures
{
    static readonly Figure[] all =
    [
        .. DrawingFigures.All,
        .. StartFigures.All,
        .. ConnectionFigures.All,
        .. ConfigurationFigures.All,
    ];

    /// <summary>Prints a line a figure. Not 0 when one is over its limit.</summary>
    public static int Run()
    {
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

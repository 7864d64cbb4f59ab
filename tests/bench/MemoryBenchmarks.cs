using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Gridora.Connection;
using Gridora.Server;
using Gridora.Tests.Session;

namespace Gridora.Tests.Bench;

/// <summary>
/// The resident size of a fresh process in which a <see cref="SteadyPlayer"/> plays against the server, with every feature switched on
/// and match days of the usual length. It has no window and no sound device, and paints 540 x 960 pixels about once a game second.
/// </summary>
static partial class MemoryBenchmarks
{
    const double Megabyte = 1_000_000;

    static readonly Lazy<double[]> seasons = new(() => InNewProcess("seasons"));

    public static Benchmark[] All { get; } =
    [
        new("memory after 2,000 spins, relative to 200", 1.05, () => InNewProcess("spins")[0]),
        new("memory after two seasons, relative to one", 1.1, () => seasons.Value[0]),
        new("most memory during two seasons, with the server, in MB", 400, () => seasons.Value[1]),
    ];

    /// <summary>The new process: plays, and prints its results.</summary>
    public static int Play(string what)
    {
        foreach (var result in what == "spins" ? PlaySpins() : PlaySeasons())
            Console.WriteLine(result.ToString(CultureInfo.InvariantCulture));
        return 0;
    }

    static double[] InNewProcess(string what)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["bench-memory", what]) { RedirectStandardOutput = true })!;
        var lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return process.ExitCode == 0
            ? [.. lines.Select(line => double.Parse(line, CultureInfo.InvariantCulture))]
            : throw new InvalidOperationException($"Playing {what} failed");
    }

    static double[] PlaySpins()
    {
        using var game = WholeGame.InLongPlay(paints: false);
        var (player, spins) = (new SteadyPlayer(game), 0);
        Network.SubscribeToResponse<SlotMessage>(_ => spins++);
        double After(int count)
        {
            while (spins < count)
                player.Act();
            return ResidentWithoutGarbage();
        }

        var early = After(200);
        return [After(2000) / early];
    }

    static double[] PlaySeasons()
    {
        using var game = new GameHost(GameHostOptions.Everything with { PaintsEveryFrame = false });
        var (player, spins) = (new SteadyPlayer(game), 0);
        Network.SubscribeToResponse<SlotMessage>(_ => spins++);
        double AfterSeason()
        {
            for (var day = 0; day < Season.Calendar.Length; day++)
            {
                var today = game.OnServer(world => Seasons.Now(world).Day);
                while (game.OnServer(world => Seasons.Now(world).Day) == today)
                    player.Act();
            }

            // A player who got stuck on some screen would pass with little memory.
            if (spins < 500)
                throw new InvalidOperationException($"Only {spins} spins in a season. {NodeQuery.DescribeScreen()}");
            spins = 0;
            return ResidentWithoutGarbage();
        }

        var first = AfterSeason();
        var second = AfterSeason();
        using var process = Process.GetCurrentProcess();
        return [second / first, process.PeakWorkingSet64 / Megabyte];
    }

    /// <summary>Garbage and freed native pages come and go, which would hide a slow growth or fake one.</summary>
    static double ResidentWithoutGarbage()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        _ = ReleaseFreePages(0);
        return Environment.WorkingSet;
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int ReleaseFreePages(nuint kept);
}

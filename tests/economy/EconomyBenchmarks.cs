/*
 * Turns simulated seasons into benchmarks, each with a target that is an upper limit unless marked
 * as a minimum. Play runs the seeds in parallel and keeps the last season of each. The results for
 * the ordinary styles and the idle player are cached and shared between benchmarks, while the keen
 * style and the three-season run are played separately.
 */
using Gridora.Server;
using Gridora.Tests.Bench;

namespace Gridora.Tests.Economy;

/// <summary>
/// Measures whether the sheets and the bots make a good first season, for every <see cref="PlayStyle"/>. Figures are averages over
/// the seeds, unless named otherwise.
/// </summary>
static class EconomyBenchmarks
{
    /// <summary>
    /// The seeds are 1 to 8, so a rerun uses the same ones.
    /// </summary>
    const int Seeds = 8;

    /// <summary>
    /// Lazy, so nothing is played until a benchmark is measured, and then only once however many
    /// read it.
    /// </summary>
    static readonly Lazy<PlayedSeason[]> idle = new(() => Play(style: null));
    static readonly Dictionary<PlayStyle, Lazy<PlayedSeason[]>> played =
        PlayStyle.All.ToDictionary(style => style, style => new Lazy<PlayedSeason[]>(() => Play(style)));

    /// <summary>
    /// Must stay below the played dictionary: static initialisers run in textual order, and For
    /// looks its style up there at once. Divisions count from 1 at the top, so with five of them a
    /// player bound for division 4 has climbed one.
    /// </summary>
    public static Benchmark[] All { get; } =
    [
        .. PlayStyle.All.SelectMany(For),
        new("economy, keen: % of the matches won", 90, () => Play(PlayStyle.Keen, 2 * Seeds).Average(season => season.PercentWon)),
        new("economy: % of the matches still open before the last three plays", 60,
            () => played.Values.SelectMany(seasons => seasons.Value).Average(season => season.PercentOpen), IsMinimum: true),
        new("economy: wins in a newcomer's first three matches", 1.5,
            () => played.Values.SelectMany(seasons => seasons.Value).Average(season => season.WinsInFirstThree), IsMinimum: true),
        new("economy: % more yards than the division below, at the smallest step", 3, SmallestDivisionStep, IsMinimum: true),
        new("economy: divisions climbed in three seasons at x1", 0.5,
            () => Play(PlayStyle.All[0], seasons: 3).Average(last => Leagues.Divisions - last.NextDivision), IsMinimum: true),
    ];

    /// <summary>
    /// A smaller place is better, so the idle place minus the played one is the gain: 8 against 5
    /// gives 3.
    /// </summary>
    static Benchmark[] For(PlayStyle style)
    {
        var (name, seasons) = ($"economy, {style.Name}", played[style]);
        return
        [
            new($"{name}: % of the live match time without energy", 33.3, () => seasons.Value.Average(season => season.PercentWithoutEnergy)),
            new($"{name}: match days on which the energy runs out", 2, () => seasons.Value.Average(season => season.DaysOutOfEnergy), IsMinimum: true),
            new($"{name}: longest wait for a spin with any seed, in seconds", 120, () => seasons.Value.Max(season => season.LongestWaitSeconds)),
            new($"{name}: minutes to level 5", 30, () => seasons.Value.Average(season => season.MinutesBelowLevel5)),
            new($"{name}: season prizes claimed", 5, () => seasons.Value.Average(season => season.SeasonPrizes), IsMinimum: true),
            new($"{name}: places gained over an idle player", 2,
                () => idle.Value.Average(season => season.Place) - seasons.Value.Average(season => season.Place), IsMinimum: true),
            new($"{name}: % of the matches won", 80, () => seasons.Value.Average(season => season.PercentWon)),
        ];
    }

    /// <summary>
    /// Averages the yards per division over the idle seasons, top division first, then compares
    /// neighbours. Yards of 1100 over 1000 make a step of 10%, and a lower division that gains more
    /// makes it negative.
    /// </summary>
    static double SmallestDivisionStep()
    {
        var yards = idle.Value[0].DivisionYards.Select((_, division) => idle.Value.Average(season => season.DivisionYards[division])).ToList();
        return yards.Zip(yards.Skip(1), (upper, lower) => 100 * (upper / lower - 1)).Min();
    }

    /// <summary>The last season of each seed.</summary>
    static PlayedSeason[] Play(PlayStyle? style, int seeds = Seeds, int seasons = 1) =>
        Task.WhenAll(Enumerable.Range(1, seeds).Select(seed => Task.Run(async () => (await PlayedSeason.Play(seed, style, seasons))[^1]))).GetAwaiter().GetResult();
}

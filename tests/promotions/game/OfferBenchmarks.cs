/*
 * Measures what waiting offers cost a home page on which nothing happens. The same measurement
 * runs with 0 and with 50 offers, so the difference between the two results is the offers' share.
 */
using System.Diagnostics;
using Gridora.Promotions;
using Gridora.Tests.Bench;
using Gridora.Tests.Session;

namespace Gridora.Tests.Promotions;

static class OfferBenchmarks
{
    public static Benchmark[] All { get; } =
    [
        new("% of a core for a still home page with no offers waiting", 3, () => StillHomePage(0)),
        new("% of a core for a still home page with 50 offers waiting", 3, () => StillHomePage(50)),
    ];

    /// <summary>The game thread's time for one second of 60 frames; the median of eleven, which removes other programs' load.</summary>
    static double StillHomePage(int count)
    {
        // Starting takes a day of game time, far beyond the eleven seconds measured, so the offers
        // stay waiting throughout.
        const string offer = """
            {"OfferType": "TimeBased", "StartTriggerConfig": {"$type": "DeltaTime", "DeltaTime": 86400},
             "KillTriggerConfig": {"$type": "Event", "ActivationEventInfo": {"EventsNames": ["IN_APP_PURCHASE"]}}}
            """;
        var folder = Directory.CreateTempSubdirectory("campaigns-");
        var offers = string.Join(',', Enumerable.Range(0, count).Select(i => $"\"Offer{i}\": {offer}"));
        File.WriteAllText(Path.Combine(folder.FullName, "waiting.json"), "{\"Offers\": {" + offers + "}}");
        using var game = WholeGame.AtHome(GameHostOptions.Everything with { CampaignFolder = folder.FullName });
        // Loading must be over before the clock starts, and the folder is not deleted before then.
        game.PassUntil(() => PromoSystem.Instance.Offers.Count == count);
        folder.Delete(true);
        var seconds = new List<double>();
        while (seconds.Count < 11)
        {
            var began = Stopwatch.GetTimestamp();
            game.Host.Steps(60);
            seconds.Add(Stopwatch.GetElapsedTime(began).TotalSeconds);
        }

        // Index 5 is the middle of eleven sorted values. Each covers one second of play, so 0.02
        // seconds of work gives 2 percent.
        return seconds.Order().ElementAt(5) * 100;
    }
}

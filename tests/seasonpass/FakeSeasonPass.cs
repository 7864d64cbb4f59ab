/*
 * Builds season states and delivers them to the client as if the server had answered, so that
 * season pass tests need no running server. Begin prepares a complete season, and Send alone
 * changes the status afterwards or leaves the art out.
 */
using Gridora.Bundles;
using Gridora.Connection;
using Gridora.Engine;
using Gridora.SeasonPass;
using Gridora.Tests.Player;

namespace Gridora.Tests.SeasonPass;

/// <summary>Plays the server's part for the season pass, with the shipped sheets.</summary>
static class FakeSeasonPass
{
    public static GR_SeasonManager Manager => GR_SeasonManager.Get()!;

    /// <summary>
    /// Claimed ranks become prizes with no type set, so they keep the default one. The times are
    /// fixed: SecondsToStart, for example, is 5 hours and 1830 seconds, or 19830.
    /// </summary>
    public static STState State(uint points, STStatus status = STStatus.Active, bool premium = false, string id = "1", params uint[] claimed) => new()
    {
        Id = id,
        Status = status,
        Points = points,
        PremiumUser = premium,
        ClaimedPrizes = { claimed.Select(rank => new STPrize { Rank = rank }) },
        SecondsToStart = 5 * 3600 + 1830,
        SecondsToEnd = (12 * 24 + 6) * 3600 + 1800,
        SecondsToEndExtended = 9 * 3600 + 1830,
    };

    /// <summary>Delivers the seasons' art, a status, and marks the welcome popup as seen.</summary>
    public static void Begin(params STState[] states)
    {
        // The art goes in before the status, so the season is complete when its state arrives. The
        // themes use one shared set of data.
        var content = new BundleContent();
        var shared = SeasonBundles.CreateSharedData(content);
        foreach (var (package, look) in SeasonBundles.Themes)
            Manager.BundleHolder.OnRequestedBundleLoaded(package, new ContentBundleLoadedData([SeasonBundles.CreateArt(new(), look, shared)]));
        Send(states);
        Manager.UpdateWelcomePopupSeen();
    }

    public static void Send(params STState[] states) => FakeServer.Send<GetSeasonTrackMessage>(new() { SeasonTrackResponse = new() { Response = new() { SeasonStates = { states } } } });
}

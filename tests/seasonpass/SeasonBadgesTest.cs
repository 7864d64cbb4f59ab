/*
 * Waits in a running game until a configured badge has been fetched, then checks that it has a
 * picture and that an unknown id is reported as not found.
 */
using Gridora.SeasonPass;
using Gridora.Tests.Session;

namespace Gridora.Tests.SeasonPass;

[Collection("host")]
public sealed class SeasonBadgesTest
{
    [Fact]
    public void The_configured_badges_are_downloaded_with_their_pictures()
    {
        using var game = new GameHost();
        var badges = BadgesDownloadManager.Get()!;
        SeasonBadgeData? frost = null;
        game.PassUntil(() => badges.TryGetBadgeData("season_frost", out frost));
        Assert.NotNull(frost!.Icon);
        Assert.False(badges.TryGetBadgeData("season_unknown", out _));
    }
}

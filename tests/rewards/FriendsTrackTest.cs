/*
 * Takes the friends track of a running game from three new friends to twenty points through
 * switchboard commands, and checks its points, next reward cap and referral popup limit across a
 * restart and a change of day.
 */
using Gridora.Core;
using Gridora.Rewards;
using Gridora.Tests.Session;

namespace Gridora.Tests.Rewards;

[Collection("host")]
public class FriendsTrackTest
{
    static FriendsTrackManager Track => Managers.Get<FriendsTrackManager>()!;

    [Fact]
    public void New_friends_are_animated_and_the_referral_popup_is_limited_per_day()
    {
        using var game = new GameHost();
        game.Switchboard($"friends-track?player={game.PlayerId}&friends=3");
        Assert.Equal((0u, 3u, 1), (Track.PrevTrackPoints, Track.FriendsTrackPoints, Track.GetCurrentInviteRewardCap(out _)));
        Track.OnFriendsPointAnimationDone();
        Assert.Equal((5, false), (Track.GetCurrentInviteRewardCap(out var isLast), isLast));

        Track.UpdateDailySlotUsage();
        Assert.True(Track.CanShowReferral);
        // This is the second use on one day. The limit is asserted after the restart, so the usage
        // has to outlast the session.
        Track.UpdateDailySlotUsage();
        game.Switchboard($"friends-track?player={game.PlayerId}&friends=30");
        game.RestartGame();
        game.WaitFor<Gridora.Home.UIMainPage>();
        Assert.Equal((20u, false, false), (Track.FriendsTrackPoints, Track.NeedFriendsPointAnimation, Track.CanShowReferral));

        game.Host.Platform.WallClock += TimeSpan.FromDays(1);
        Assert.True(Track.CanShowReferral);
    }
}

/*
 * Connects friends and referrals to the server: client requests go to Friends or Referrals, while
 * logins, logouts, deletions and a timer keep lists and presence current.
 */
namespace Gridora.Server;

/// <summary>Friends on the social network, and referrals.</summary>
sealed class FriendsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.FriendsRequest, (caller, _) => Friends.Answer(caller));
        registry.Request(RequestType.FacebookReferralInviteList, (caller, request) => Referrals.OnAppRequests(caller, request.FacebookReferralInviteList.IdList));
        registry.Request(RequestType.GenericReferrer, (caller, request) => Referrals.OnLink(caller, request.GenericReferrer.Token));
        registry.On<LoggedIn>((world, login) => Friends.Announce(world, login.Player, online: true));
        registry.On<LoggedOut>((world, logout) => Friends.Announce(world, logout.Player, online: false));
        registry.On<AccountDeleted>(Friends.RemoveDeleted);
        // Tick works out presence from the bots' hours, so it needs the clock and not an event.
        registry.EverySecond(Friends.Tick);
    }
}

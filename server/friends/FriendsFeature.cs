using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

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
        registry.EverySecond(Friends.Tick);
    }

    /// <summary>Stands for somebody who follows an invitation, so it needs no login.</summary>
    public override void MapRoutes(IEndpointRouteBuilder routes, World world) =>
        routes.MapPost("/invite", (string? label) =>
            world.Do(() => Contacts.Invite(world, label ?? "")) ? Results.Ok() : Results.NotFound());
}

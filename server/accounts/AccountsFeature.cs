using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>The simulated outside services that belong to an account.</summary>
sealed class AccountsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.On<AccountDeleted>((world, deleted) => SocialNetwork.RemoveInvitesOf(world, deleted.Player));
    }

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        routes.MapGet("/social/friends", (HttpRequest request) =>
            AsSocialUser(world, request, player => Results.Json(SocialNetwork.Invitable(world, player))));
        routes.MapPost("/social/invites", (HttpRequest request, string?[] names) =>
            AsSocialUser(world, request, player => Results.Text(SocialNetwork.Invite(world, player, names))));
    }

    static IResult AsSocialUser(World world, HttpRequest request, Func<Player, IResult> answer) =>
        world.Do(() => Accounts.Find(world, AccountLoginRealm.Facebook, BearerToken(request)) is { } player ? answer(player) : Results.Unauthorized());

    static string BearerToken(HttpRequest request) => request.Headers.Authorization.ToString().Split(' ') is ["Bearer", var token] ? token : "";
}

/*
 * Connects club requests, events and web routes to the classes that handle them. Register maps
 * each request type to a handler, which gets the caller and its own part of the message and sends
 * any reply itself. MapRoutes serves club profiles and the list of joinable clubs over HTTP,
 * building each answer inside world.Do. Nothing is stored here, so the rules for each action are
 * in the called classes.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Club membership, applications, invitations and moderation.</summary>
sealed class ClubsFeature : Feature
{
    /// <summary>
    /// Stands for "no filter" in the last path segment, because the route needs some text there.
    /// </summary>
    const string AnyName = "__ALL__";

    public override void Register(Registry registry)
    {
        registry.Request(RequestType.GetTeamProfileRequest, (caller, request) =>
            ClubMessages.AnswerProfile(caller, request.GetTeamProfileRequest));
        registry.Request(RequestType.JoinTeamRequest, (caller, request) => Clubs.Join(caller, request.JoinTeamRequest));
        registry.Request(RequestType.CreateTeamRequest, (caller, request) => ClubCreation.Create(caller, request.CreateTeamRequest));
        registry.Request(RequestType.ResignTeamRequest, (caller, _) => Clubs.Resign(caller));
        registry.Request(RequestType.JoinRequestStatusRequest, (caller, request) =>
            Applications.Answer(caller, request.JoinRequestStatusRequest.TeamId));
        registry.Request(RequestType.JoinRequestCancelRequest, (caller, request) =>
            Applications.Cancel(caller, request.JoinRequestCancelRequest));
        registry.Request(RequestType.JoinRequestResponseRequest, (caller, request) =>
            Applications.Decide(caller, request.JoinRequestResponseRequest));
        registry.Request(RequestType.InvitePlayerRequest, (caller, request) => Invites.Send(caller, request.InvitePlayerRequest));
        registry.Request(RequestType.InviteResponse, (caller, request) => Invites.Answer(caller, request.InviteResponse));
        registry.Request(RequestType.KickPlayerRequest, (caller, request) => Moderation.Kick(caller, request.KickPlayerRequest));
        registry.Request(RequestType.ChangePlayerRoleRequest, (caller, request) =>
            Moderation.ChangeRole(caller, request.ChangePlayerRoleRequest));
        registry.Request(RequestType.UpdateTeamRequest, (caller, request) => Moderation.Edit(caller, request.UpdateTeamRequest));

        registry.EverySecond(Applications.Tick);
        registry.On<AccountDeleted>((world, deleted) => Applications.WithdrawAll(world, deleted.Player));
        registry.On<AccountCreated>((world, created) =>
        {
            // While the tutorial is on, a human account gets no club here; the tutorial offers
            // clubs through the joinable list instead. Bots are assigned one in either case.
            if (!Tutorial.IsOn(world) || created.Player.IsBot)
                Clubs.AssignFirstClub(world, created.Player);
        });
    }

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        // An unknown club id yields a message with Failure set, whereas the same query sent as a
        // request gets no reply.
        routes.MapGet("/teams/{team}/profile", (HttpContext context, string team) =>
            HttpResults.GameData(context, "teams", world.Do(() => ClubMessages.Profile(world, team))));
        // A count that is not an integer does not match the route, and Joinable clamps the rest to
        // 0 to 50. The text parameter is not bound, as SearchText reads it from the request.
        routes.MapGet("/teams/joinable/player/{player}/count/{count:int}/search/{text}", (HttpContext context, string player, int count) =>
            HttpResults.GameData(context, "teams", world.Do(() => ClubMessages.Joinable(world, player, count, SearchText(context)))));
    }

    /// <summary>Reads the raw URL, because in the decoded path a typed slash looks like a separator.</summary>
    static string SearchText(HttpContext context)
    {
        var address = context.Features.GetRequiredFeature<IHttpRequestFeature>().RawTarget;
        // Cuts off the query first, since it may contain slashes, and unescapes last, so that an
        // escaped slash does not split the text: ".../search/a%2Fb?x=1" gives "a/b".
        var text = Uri.UnescapeDataString(address.Split('?')[0].Split('/')[^1]);
        return text == AnyName ? "" : text;
    }
}

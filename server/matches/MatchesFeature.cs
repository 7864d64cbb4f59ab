using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Following live matches, and who owns their plays.</summary>
sealed class MatchesFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.SubscribeMatchRequest, (caller, request) =>
            Followers.Subscribe(caller, request.SubscribeMatchRequest));
        registry.Request(RequestType.UnsubscribeMatchRequest, (caller, request) =>
            Followers.Unsubscribe(caller, request.UnsubscribeMatchRequest));

        // Before the player is online, so that finished plays arrive with the match lists and not as live updates.
        registry.On<LoggingIn>((world, login) => Matches.CatchUp(world, login.Player));

        registry.On<ClubJoined>((world, joined) =>
        {
            if (!joined.Player.IsBot)
                Owners.DealAgain(world, joined.Club);
        });
        registry.On<ClubLeft>((world, left) => Owners.DealAgain(world, left.Club));
        registry.On<PlayerRenamed>((world, renamed) => Runners.Replace(world, renamed.Player, renamed.Player.Id, renamed.Player.Name));
        registry.On<AccountDeleted>((world, deleted) => Runners.Replace(world, deleted.Player, deleted.MaskedId, AccountDeleted.MaskedName));
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // Forces the next play's outcome: blocked, field_goal, touchdown, td_n_field_goal or td_n_2_points.
        board.MapPost("/outcome", (string key) =>
        {
            if (!Matches.IsOutcome(key))
                return Results.BadRequest();
            world.Do(() => { world.Switches.NextOutcome = key; });
            return Results.Ok();
        });
    }
}

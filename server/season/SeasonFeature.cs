/*
 * Connects the season code to the server: world events and a tick every second drive the match
 * days, while three GET routes return game data built by LeagueMessages inside world.Do.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Match days, leagues and cups. Seeds a new world.</summary>
sealed class SeasonFeature : Feature
{
    public override void Register(Registry registry)
    {
        // Creates the season record that MatchDays.Tick and Rankings.Seed fetch without a null
        // check.
        registry.On<WorldOpened>((world, _) => Seasons.Open(world));
        registry.On<ClockSetBack>(MatchDays.OnClockSetBack);
        registry.On<ClubJoined>(Participation.OnClubJoined);
        registry.EverySecond(MatchDays.Tick);
    }

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        routes.MapGet("/tournaments/teams/{team}/visible_matches", (HttpContext context, string team) =>
            HttpResults.GameData(context, "tournaments", world.Do(() => LeagueMessages.VisibleMatches(world, team))));
        // Without the ids parameter, Split still returns an array, so Competitions can enumerate
        // it and the reply still holds the world ranking.
        routes.MapGet("/tournaments/teams/{team}/leagues", (HttpContext context, string team, string? ids) =>
            HttpResults.GameData(context, "tournaments", world.Do(() => LeagueMessages.Competitions(world, team, (ids ?? "").Split(',')))));
        routes.MapGet("/tournaments/matches/{match}", (HttpContext context, string match) =>
            HttpResults.GameData(context, "tournaments", world.Do(() => LeagueMessages.Status(world, match))));
    }
}

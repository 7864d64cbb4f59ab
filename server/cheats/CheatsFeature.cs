/*
 * Serves the HTTP routes through which developer cheats change players and clubs, and applies
 * cheated A/B groups to login replies. The group routes only store a choice in CheatedTestGroups;
 * the handler from Register reads it when a login reply is built, so a change shows at the next
 * login. The other routes act at once, through Cheats or the feature concerned, and run their
 * change inside world.Do.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>The A/B groups that cheats have set for a player's logins. An empty group removes the player from the test.</summary>
[StoredAs("CheatedTestGroups")]
sealed class CheatedTestGroups : PlayerState
{
    public Dictionary<string, string> Groups { get; set; } = [];
}

/// <summary>The routes of the client's developer cheats. They check no login, so they exist only with the switchboard.</summary>
sealed class CheatsFeature : Feature
{
    /// <summary>
    /// This handler does not depend on the switchboard, so groups stored earlier still apply when
    /// the routes are not mapped.
    /// </summary>
    public override void Register(Registry registry) => registry.On<BuildingLoginReply>((world, login) =>
    {
        var assignments = login.Reply.LoginSuccess.AbTestAssignments;
        foreach (var (test, group) in world.Records.Find<CheatedTestGroups>(login.Player.Id)?.Groups ?? [])
        {
            // The regular assignment has to go first, or the reply would carry two groups for the
            // same test.
            if (assignments.FirstOrDefault(assignment => assignment.TestId == test) is { } regular)
                assignments.Remove(regular);
            if (group != "")
                assignments.Add(new Varnu.Lobby.ABTestAssignment { TestId = test, GroupId = group });
        }
    });

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        if (!world.Options.Switchboard)
            return;

        // The player is looked up inside world.Do, together with the change. These routes reply
        // with an empty 200.
        void Change(string id, Action<Player> change) => world.Do(() => change(world.Records.Get<Player>(id)));
        Dictionary<string, string> Groups(Player player) => world.StateOf<CheatedTestGroups>(player).Groups;
        // A cheat's false becomes a 400, its true an empty 200.
        IResult Try(Func<bool> cheat) => world.Do(cheat) ? Results.Ok() : Results.BadRequest();

        routes.MapPost("/v1/user/abtest/{id}/{test}/{group}", (string id, string test, string group) => Change(id, player => Groups(player)[test] = group));
        // Stores an empty group instead of deleting the entry: without an entry the regular
        // assignment would return at the next login. That is what the reset route below does, for
        // all tests at once.
        routes.MapPost("/v1/user/abtest_remove/{id}/{test}", (string id, string test) => Change(id, player => Groups(player)[test] = ""));
        routes.MapPost("/v1/user/abtest_reset{id}", (string id) => Change(id, player => Groups(player).Clear()));

        // Negative points do not match the route constraint, so they end in a 404 before any code
        // here runs.
        routes.MapPost("/v1/user/season_track_set_points/{id}/{points:min(0)}", (string id, int points) =>
            Change(id, player => PassProgress.Of(world, player).Points = points));
        routes.MapPost("/v1/user/season_track_add_points/{id}/{points:range(0,1000000)}", (string id, int points) =>
            Change(id, player => PassProgress.Of(world, player).Points += points));
        // A player who already has a gold pass is left unchanged, so repeating the call does not
        // add another.
        routes.MapPost("/v1/user/season_track_premium_user/{id}", (string id) => Change(id, player =>
        {
            if (PassProgress.Of(world, player).GoldPasses == 0)
                SeasonTrack.GiveGoldPass(world, player);
        }));

        routes.MapPost("/v1/users/{id}/reset_tutorial", (string id) => Change(id, player => Cheats.SetTutorialPhase(world, player, 1)));
        routes.MapPost("/v1/users/{id}/ftue/{phase:min(1)}", (string id, uint phase) => Change(id, player => Cheats.SetTutorialPhase(world, player, phase)));
        routes.MapPost("/v1/users/{id}/skip_ftue", (string id) => Change(id, player => Tutorial.Skip(world, player)));

        // Give builds its list completely before world.Do returns, so the JSON is written from
        // finished values and not from live state.
        routes.MapPost("/v1/users/{id}/products/{product}/{amount}", (string id, string product, int amount) =>
            Results.Json(world.Do(() => Cheats.Give(world, world.Records.Get<Player>(id), product, amount))));
        // The outcome belongs to the spins feature, not to the player; the id serves only for the
        // lookup in Change.
        routes.MapPost("/v1/users/{id}/slot/sequence/reset", (string id) => Change(id, _ => world.Feature<SpinsFeature>().NextOutcome = null));

        routes.MapPost("/v1/users/{id}/create_event/training/after/{seconds}", (string id, int seconds) => Try(() => Cheats.ScheduleTraining(world, [id], seconds)));
        // Passes all the members; ScheduleTraining leaves out the bots.
        routes.MapPost("/v1/teams/{id}/create_event/training/after/{seconds}", (string id, int seconds) =>
            Try(() => Cheats.ScheduleTraining(world, world.Records.Get<Club>(id).Members, seconds)));

        routes.MapGet("/tournaments/leagues/{league}/cheats/trigger/league_update", (string league) => Try(() => Cheats.SendLeagueUpdate(world, league)));
        routes.MapGet("/tournaments/teams/{id}/cheats/qualify/{cup}", (string id, string cup) => Try(() => Cheats.Qualify(world, world.Records.Get<Club>(id), cup)));
        routes.MapPost("/teams/create/name/{name}/country/{country}/division/{division}", (string name, string country, uint division) =>
            Try(() => Cheats.CreateClub(world, name, country, division)));
    }
}

/*
 * Takes event packages at /collector, checks their signature over the raw body, parses them, keeps
 * them in Events and replies with the sender's test groups. Reading, checking and parsing happen
 * before world.Do, and the transaction then covers the player lookup, the storing and the groups.
 * The switchboard routes list the collected events and force a player into a group.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>The analytics collector: accepts signed packages of events, and answers with the player's A/B groups.</summary>
sealed class AnalyticsFeature : Feature
{
    const int MaxBodyBytes = 4 << 20;

    /// <summary>Guarded by the world's transactions.</summary>
    public CollectedEvents Events { get; } = new();

    public override void Register(Registry registry) => registry.On<AccountDeleted>((_, deleted) => Events.RemoveUser(deleted.Player.Id));

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        // Read once when the routes are mapped, so a changed key file counts from the next start.
        var keys = CollectorKeys.ReadOrCreate(world.Options.DataFolder);
        // A plain request delegate, because binding parameters would add to the start-up time.
        routes.MapPost("/collector", async context => await (await Collect(world, keys, context)).ExecuteAsync(context));
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        board.MapGet("/events", (string? player, string? type) => world.Do(() => string.Concat(Events.Find(player, type).Select(CollectedEvents.Describe))));
        // A forced group wins over the hashed one, because TestGroups.Of starts from these entries
        // and then adds only missing tests.
        board.MapPost("/ab-group", (string player, string test, string group) =>
            world.Do(() => { world.StateOf<ForcedTestGroups>(world.Records.Get<Player>(player)).Groups[test] = group; }));
    }

    async Task<IResult> Collect(World world, CollectorKeys keys, HttpContext context)
    {
        // Must be set before the body is read. A body above 4,194,304 bytes makes the copy throw
        // an IOException, which is answered with 400.
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = MaxBodyBytes;
        using var buffer = new MemoryStream();
        try
        {
            await context.Request.Body.CopyToAsync(buffer);
        }
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            return Results.BadRequest();
        }

        var (body, headers) = (buffer.ToArray(), context.Request.Headers);
        if (!keys.Accepts(headers["apikey"].ToString(), headers["checksum"].ToString(), body))
            return Results.StatusCode(StatusCodes.Status401Unauthorized);
        // Null means malformed, and an empty list is refused too. The first entry's user stands
        // for the whole package, since Parse gives each entry the same one.
        if (CollectedEvents.Parse(body) is not [var first, ..] events)
            return Results.BadRequest();
        return world.Do(() =>
        {
            // Events can arrive after their account was deleted.
            if (world.Records.Find<Player>(first.UserId) is not { } player)
                return HttpResults.Json("{}");
            Events.Add(events);
            // One object per test: a player in group "b" of a test "shop" gets
            // {"content":[{"type":"tessim","shop":"b"}]}.
            var content = TestGroups.Of(world, player).Select(test => new Dictionary<string, string> { ["type"] = "tessim", [test.Key] = test.Value }).ToList();
            return HttpResults.Json(content.Count == 0 ? "{}" : System.Text.Json.JsonSerializer.Serialize(new { content }));
        });
    }
}

using System.Reflection;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Makes things happen that would otherwise be rare: for people who want to see them, and for tests.</summary>
static class Switchboard
{
    public static void Map(IEndpointRouteBuilder pages, World world)
    {
        var board = pages.MapGroup("/switchboard");
        board.MapGet("/", () => string.Concat(pages.DataSources.SelectMany(source => source.Endpoints).Select(Describe)));

        board.MapGet("/players", () => world.Do(() =>
            string.Concat(world.Online.Keys.Select(world.Records.Get<Player>).Select(player => $"{player.Id} {player.Name}\n"))));

        // One player, or everybody.
        board.MapPost("/disconnect", (string? player, Disconnect.Types.Reason reason) => world.Do(() =>
        {
            foreach (var id in player == null ? world.Online.Keys.ToList() : [player])
                world.Send(id, new() { Disconnect = new() { Reason = reason } });
        }));
        board.MapPost("/give", (string player, string product, int amount) => world.Do(() =>
            world.Send(player, new() { WalletUpdates = Wallet.Change(world, world.Records.Get<Player>(player), (product, amount)) })));

        // A configuration version. Above 999 clients fetch it.
        board.MapPost("/version", (uint version) => world.Do(() =>
        {
            world.Content.Publish(version);
            foreach (var id in world.Online.Keys) world.Send(id, new() { ConfigurationInfo = new() { Version = version } });
        }));
        board.MapPost("/break", (string file) => world.Do(() => { world.Switches.BrokenFiles.Add(file); }));
        board.MapPost("/mend", () => world.Do(world.Switches.BrokenFiles.Clear));

        board.MapPost("/pongs", (bool answer) => world.Do(() => { world.Switches.AnswerPings = answer; }));
        board.MapPost("/status", (string word) => world.Do(() => { world.Switches.Status = word; }));

        // When the server will be down. Players are told at their next login.
        board.MapPost("/maintenance", (DateTimeOffset start, uint minutes) => world.Do(() =>
        {
            world.Switches.Maintenance = new() { Datetime = start.ToWire(), DurationInMinutes = minutes };
        }));

        // How the next play ends: blocked, field_goal, touchdown, td_n_field_goal or td_n_2_points.
        board.MapPost("/outcome", (string key) =>
        {
            if (!Matches.Knows(key)) return Results.BadRequest();
            world.Do(() => { world.Switches.NextOutcome = key; });
            return Results.Ok();
        });

        // Lets time pass at once. Clients with a clock of their own are then behind.
        board.MapPost("/clock", (int seconds) => world.Advance(TimeSpan.FromSeconds(seconds)));
    }

    /// <summary>Such as "POST /switchboard/disconnect?player=&amp;reason=".</summary>
    static string Describe(Endpoint page)
    {
        var method = page.Metadata.GetMetadata<IHttpMethodMetadata>()?.HttpMethods[0];
        var values = page.Metadata.GetMetadata<MethodInfo>()?.GetParameters().Select(parameter => $"{parameter.Name}=") ?? [];
        return page is RouteEndpoint { RoutePattern.RawText: { } path } && path.StartsWith("/switchboard/")
            ? $"{method} {path}?{string.Join('&', values)}\n".Replace("?\n", "\n")
            : "";
    }
}

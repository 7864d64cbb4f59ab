using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Keep-alive and the server status.</summary>
sealed class ConnectionsFeature : Feature
{
    /// <summary>The status that makes the client explain why the server is down.</summary>
    const string DiskFull = "507";

    public override void Register(Registry registry)
    {
        registry.AnonymousRequest(RequestType.Ping, (caller, request) =>
        {
            if (caller.World.Switches.AnswerPings)
                caller.Reply(new() { Pong = new() { Id = request.Ping.Id } });
        });
        registry.Ignore(RequestType.Pong);
        registry.AnonymousRequest(RequestType.GameTimeoutEvent, (caller, request) =>
            caller.Connection.Away = request.GameTimeoutEvent.TimerState == GameTimeoutEvent.Types.TimerState.Off);
        registry.Ignore(RequestType.MinimizeGameRequest);
    }

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        routes.MapGet("/status", () => HttpResults.Json($$"""{"status":"{{(world.IsDiskFull ? DiskFull : world.Switches.Status)}}"}"""));
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // Disconnects one player, or all if none is given.
        board.MapPost("/disconnect", (string? player, Disconnect.Types.Reason reason) => world.Do(() =>
        {
            foreach (var id in player == null ? world.Online.Keys.ToList() : [player])
                world.Send(id, new() { Disconnect = new() { Reason = reason } });
        }));
        board.MapPost("/pongs", (bool answer) => world.Do(() => { world.Switches.AnswerPings = answer; }));
        // A full disk is noticed at the next change that needs more room.
        board.MapPost("/disk", (bool full) => world.Do(() => world.Records.StopGrowing(full)));
        board.MapPost("/status", (string word) => world.Do(() => { world.Switches.Status = word; }));

        // Schedules maintenance. Players are notified at their next login.
        board.MapPost("/maintenance", (DateTimeOffset start, uint minutes) => world.Do(() =>
        {
            world.Switches.Maintenance = new() { Datetime = start.ToWire(), DurationInMinutes = minutes };
        }));
    }
}

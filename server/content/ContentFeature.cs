/*
 * Serves the files of a configuration version over HTTP, and gives the switchboard commands that
 * publish another version or make chosen files answer 404; the routes run on pool threads, so the
 * switches are read and changed inside World.Do.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Serves the configuration files.</summary>
sealed class ContentFeature : Feature
{
    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        routes.MapGet("/client_config.json", () => HttpResults.Json("""{"is_guest_enabled":true}"""));
        routes.MapGet("/configuration/{version}/{file}", (string version, string file) =>
            world.Content.FindFile(version, file) is { } path && !world.Do(() => world.Switches.BrokenFiles.Contains(file))
                ? Results.File(path, "application/json")
                : Results.NotFound());
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // Publishes a configuration version. Clients download those above 999.
        board.MapPost("/version", (uint version) => world.Do(() =>
        {
            // Throws if a sheet file of the version is not valid JSON, and the loop below then
            // announces nothing. A version without a subfolder of its own is read from the common
            // folder.
            world.Content.Publish(version);
            foreach (var id in world.Online.Keys)
                world.Send(id, new() { ConfigurationInfo = new() { Version = version } });
        }));
        board.MapPost("/break", (string file) => world.Do(() => { world.Switches.BrokenFiles.Add(file); }));
        board.MapPost("/mend", () => world.Do(world.Switches.BrokenFiles.Clear));
    }
}

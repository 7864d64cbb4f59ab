using System.Reflection;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Debug commands over HTTP that trigger rare situations, for manual and automated tests.</summary>
static class Switchboard
{
    /// <summary>The server simulates every second, so a larger step would keep it busy for too long.</summary>
    const int MaxClockSeconds = 24 * 60 * 60;

    public static void Map(IEndpointRouteBuilder routes, World world, CancellationToken stopping)
    {
        var board = routes.MapGroup("/switchboard");
        board.MapGet("/", () => string.Concat(routes.DataSources.SelectMany(source => source.Endpoints).Select(Describe)));

        foreach (var feature in world.Features)
            feature.MapSwitchboard(board, world);

        // Advances the world clock. Clients with their own clock then lag behind.
        board.MapPost("/clock", (int seconds) =>
        {
            if (seconds is < -MaxClockSeconds or > MaxClockSeconds)
                return Results.Text($"At most {MaxClockSeconds} seconds.", statusCode: 400);
            world.Advance(TimeSpan.FromSeconds(seconds), () => stopping.IsCancellationRequested);
            return Results.Ok();
        });
    }

    /// <summary>Such as "POST /switchboard/disconnect?player=&amp;reason=".</summary>
    static string Describe(Endpoint endpoint)
    {
        var method = endpoint.Metadata.GetMetadata<IHttpMethodMetadata>()?.HttpMethods[0];
        var values = endpoint.Metadata.GetMetadata<MethodInfo>()?.GetParameters().Select(parameter => $"{parameter.Name}=") ?? [];
        return endpoint is RouteEndpoint { RoutePattern.RawText: { } path } && path.StartsWith("/switchboard/")
            ? $"{method} {path}?{string.Join('&', values)}\n".Replace("?\n", "\n")
            : "";
    }
}

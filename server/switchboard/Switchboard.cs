using System.Reflection;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Debug commands over HTTP that trigger rare situations, for manual and automated tests.</summary>
static class Switchboard
{
    public static void Map(IEndpointRouteBuilder routes, World world)
    {
        var board = routes.MapGroup("/switchboard");
        board.MapGet("/", () => string.Concat(routes.DataSources.SelectMany(source => source.Endpoints).Select(Describe)));

        foreach (var feature in world.Features) feature.MapSwitchboard(board, world);

        // Advances the world clock. Clients with their own clock then lag behind.
        board.MapPost("/clock", (int seconds) => world.Advance(TimeSpan.FromSeconds(seconds)));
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

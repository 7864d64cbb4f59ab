using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Connects one folder to the server. Every feature is listed in <see cref="Features"/>.</summary>
abstract class Feature
{
    /// <summary>Registers request handlers, timed rules and event handlers. All of them run inside a transaction.</summary>
    public virtual void Register(Registry registry)
    {
    }

    /// <summary>Maps HTTP routes. They run on pool threads, so they must access state through <see cref="World.Do(Action)"/>.</summary>
    public virtual void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
    }

    /// <summary>Maps debug commands under /switchboard, which lists them. They also need <see cref="World.Do(Action)"/>.</summary>
    public virtual void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
    }
}

using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Services;

/// <summary>What tells the player of the world outside the game. It lives for the whole run.</summary>
public static class ServiceObjects
{
    public static void AddTo(Scene scene)
    {
        var services = scene.Child("services");
        World.Keep(services);
        services.AddModule<GR_UILiveIssuesPopupInitializer>();
    }
}

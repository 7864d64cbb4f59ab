using Gridora.Engine;
using Gridora.Server;

namespace Gridora.Tests.Session;

/// <summary>The local server's world for a session of the test's own.</summary>
static class SessionWorld
{
    public static ServerOptions At(string data, WorldClock? clock = null) => new()
    {
        DataFolder = Path.Combine(data, "world"),
        ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
        Clock = clock ?? new(),
    };

    /// <summary>Founds it a while ago: a season begins two minutes before its first match, and only a few seconds are left.</summary>
    public static async Task Found(string data)
    {
        await using (await GameServer.Start(At(data, new WorldClock(DateTimeOffset.UtcNow.AddMinutes(-2), speed: 0))))
        {
        }
    }
}

using System.Text.Json.Nodes;
using Gridora.Tests.Session;

namespace Gridora.Tests.Analytics;

static class Collected
{
    /// <summary>The player's events of one type that the collector has, oldest first.</summary>
    public static List<JsonNode> Events(this GameHost game, string type) =>
        game.OnServer(world => world.Feature<Gridora.Server.AnalyticsFeature>().Events.Find(game.PlayerId, type)).ConvertAll(entry => JsonNode.Parse(entry.Json)!);

    /// <summary>Waits until the collector has this many events of the type, and returns the last.</summary>
    public static JsonNode WaitForEvent(this GameHost game, string type, int count = 1)
    {
        game.PassUntil(() => game.Events(type).Count == count, 12, $"the collector has {count} of {type}");
        return game.Events(type)[^1];
    }

    public static string Values(this JsonNode item, params string[] keys) => string.Join(' ', keys.Select(key => item[key] switch
    {
        null => "-",
        JsonValue value => value.ToString(),
        var other => other.ToJsonString().Replace("\"", ""),
    }));
}

using System.Security.Cryptography;
using System.Text;

namespace Gridora.Server;

/// <summary>The groups that the switchboard has put a player in, by test.</summary>
[StoredAs("ForcedTestGroups")]
sealed class ForcedTestGroups : PlayerState
{
    public Dictionary<string, string> Groups { get; init; } = [];
}

/// <summary>The collector's A/B tests: the rows of the sheet "collectorTests", each with its groups separated by commas.</summary>
static class TestGroups
{
    /// <summary>A hash spreads the players evenly and keeps each in the same group.</summary>
    public static Dictionary<string, string> Of(World world, Player player)
    {
        var assigned = new Dictionary<string, string>(world.StateOf<ForcedTestGroups>(player).Groups);
        foreach (var row in world.Content.Rows("collectorTests"))
        {
            var (test, groups) = (row.Text("test"), row.Text("groups").Split(',', StringSplitOptions.TrimEntries));
            var hash = BitConverter.ToUInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{test}:{player.Id}")));
            assigned.TryAdd(test, groups[hash % groups.Length]);
        }
        return assigned;
    }
}

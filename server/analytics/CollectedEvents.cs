/*
 * Holds analytics events in a bounded list. Parse turns a request body into entries without
 * touching the list, Add appends them, and Find and Describe turn them into readable lines. The
 * list has no lock of its own, so callers of the instance methods must take turns.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Gridora.Server;

/// <summary>The latest analytics events, in memory only.</summary>
sealed class CollectedEvents
{
    public sealed record Entry(string UserId, string SessionId, string Type, long Timestamp, string Json);

    public const int Capacity = 2000;

    readonly List<Entry> entries = [];

    /// <summary>The events of a request body, oldest first; null if it is malformed.</summary>
    public static List<Entry>? Parse(byte[] body)
    {
        try
        {
            if (JsonNode.Parse(body) is not JsonObject package || package["global_parameters"] is not JsonObject ids || package["events"] is not JsonObject groups
                || (string?)ids["user_id"] is not { } user || (string?)ids["session_id"] is not { } session)
                return null;
            // The spread runs the query here, inside the try, so an exception from Read rejects
            // the whole package. A group that is null counts as empty, and events with equal
            // timestamps keep their order.
            return
            [
                .. groups.SelectMany(group => group.Value?.AsArray() ?? [], (group, item) => Read(user, session, group.Key, item))
                    .OrderBy(entry => entry.Timestamp),
            ];
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or ArgumentException)
        {
            return null;
        }
    }

    public void Add(IEnumerable<Entry> added)
    {
        entries.AddRange(added);
        // Drops the entries that were added first, whatever their timestamps: 1,990 held plus 30
        // added makes 2,020, so 20 go.
        entries.RemoveRange(0, Math.Max(0, entries.Count - Capacity));
    }

    public void RemoveUser(string userId) => entries.RemoveAll(entry => entry.UserId == userId);

    /// <summary>
    /// A null or empty filter matches everything.
    /// </summary>
    public List<Entry> Find(string? userId = null, string? type = null) =>
        entries.FindAll(entry => (string.IsNullOrEmpty(userId) || entry.UserId == userId) && (string.IsNullOrEmpty(type) || entry.Type == type));

    /// <summary>One line with the client's local time.</summary>
    public static string Describe(Entry entry) =>
        $"{TimeSpan.FromMilliseconds(entry.Timestamp % TimeSpan.MillisecondsPerDay):hh\\:mm\\:ss} {entry.Type} user={entry.UserId} session={entry.SessionId} {entry.Json}\n";

    static Entry Read(string user, string session, string type, JsonNode? item)
    {
        if (item is not JsonObject values || (long?)values["timestamp"] is not { } timestamp)
            throw new FormatException("An event needs a timestamp");
        // The entry holds the timestamp separately, so it is taken out of the stored JSON.
        values.Remove("timestamp");
        if ((string?)values["push_token"] is { Length: > 0 })
            values["push_token"] = "(hidden)";
        return new(user, session, type, timestamp, values.ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping }));
    }
}

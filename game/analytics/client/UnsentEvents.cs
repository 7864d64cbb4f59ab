/*
 * Writes queued events to a text file and reads them back. Each line holds a field name, a space
 * and the value, and a line "end" closes the record. Orbisk saves with Serialize when it stops and
 * loads with Deserialize when it starts.
 */
using System.Globalization;
using System.Text.Json;
using Gridora.Engine;

namespace Gridora.Analytics;

/// <summary>The file that holds the queue while the client is stopped: six lines per event.</summary>
static class UnsentEvents
{
    public static bool Serialize(string path, List<Orbisk.Event> events)
    {
        // Values must not contain a line break, since it would split the field; Orbisk.Queue
        // replaces those in the JSON beforehand.
        var isWritten = Files.WriteText(path, string.Concat(events.Select(item => FormattableString.Invariant(
            $"userId {item.UserId}\nsessionId {item.SessionId}\ntype {item.Type}\njson {item.Json}\ntimeCreated {item.TimeCreated}\nend\n"))));
        Logger.Log(isWritten ? $"[INFO ] {events.Count} events serialized" : "[ERROR ] Wasn't able to serialize the events");
        return isWritten;
    }

    /// <summary>Drops incomplete records, and those with damaged JSON, which would spoil their whole package.</summary>
    public static List<Orbisk.Event> Deserialize(string path)
    {
        List<Orbisk.Event> events = [];
        Dictionary<string, string> record = [];
        // Without any text the loop sees one empty line and the result is an empty list.
        foreach (var line in (Files.ReadText(path) ?? "").Split('\n'))
        {
            // The limit of 2 splits at the first space only, so the spaces inside the JSON
            // survive.
            var parts = line.TrimEnd('\r').Split(' ', 2);
            if (parts[0] != "end")
            {
                record[parts[0]] = parts.ElementAtOrDefault(1) ?? "";
                continue;
            }

            // An unreadable time does not cost the event; it is kept with time 0.
            if (record.TryGetValue("userId", out var user) && record.TryGetValue("sessionId", out var session)
                && record.TryGetValue("type", out var type) && record.TryGetValue("json", out var json) && HoldsObject(json))
                events.Add(new(user, session, type, json, long.TryParse(record.GetValueOrDefault("timeCreated"), CultureInfo.InvariantCulture, out var time) ? time : 0));
            // Without this, a record that lacks a field would take it from the one before.
            record.Clear();
        }

        Logger.Log($"[INFO ] {events.Count} events deserialized");
        return events;
    }

    static bool HoldsObject(string json)
    {
        if (!json.Contains('{'))
            return false;
        try
        {
            // Parsing starts at the first brace because OrbiskPackage.BuildBody copies from there
            // too. Cut-off JSON or text after the object throws, and the record is dropped.
            JsonDocument.Parse(json.AsMemory(json.IndexOf('{'))).Dispose();
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}

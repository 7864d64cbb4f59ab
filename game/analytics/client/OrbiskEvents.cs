/*
 * Decodes a parsed reply of the collector into typed records and publishes them for subscribers
 * such as OrbiskEventListener. Send walks the items of "content" in order, and PublishItem
 * publishes each under its type. If the reply answers an immediate event, a summary of tests and
 * models follows under that event's type. Malformed input is logged and not thrown to the caller.
 */
using Gridora.Core;

namespace Gridora.Analytics;

/// <summary>Publishes the content of the collector's replies on the global dispatcher, each item under its type.</summary>
public static class OrbiskEvents
{
    public sealed record ContentManagement(string? Key, object? Value);

    /// <summary>The player's group in an A/B test.</summary>
    public sealed record Tessim(string Trial, string? Group);

    public sealed record Optimove(long TemplateId, DateTime EndDate);

    public sealed record Feature(string? Name, string? Value);

    public sealed record OrbiskResponseContent(string Key, object? Value);

    /// <summary>Stops at the first malformed item; those before it stay published.</summary>
    /// <param name="trigger">The type of the immediate event that was answered, under which a summary is published.</param>
    public static void Send(object? reply, string? trigger)
    {
        try
        {
            if (AsMap(reply).TryGetValue("content", out var content))
            {
                // ToList matters: Select is lazy, and this makes all items decode and publish
                // before the summary is built. If one item throws, the summary is left out as
                // well.
                var items = (content as List<object?> ?? throw new FormatException("The content is not a list")).Select(PublishItem).ToList();
                if (trigger is not null && CreateOrbiskResponseContent(items) is [_, ..] summary)
                    Publish(trigger, summary);
                return;
            }

            Logger.Log("[INFO] Orbisk response received did not contain any content");
            // A subscriber waiting for the answer to the immediate event gets an empty list
            // instead of silence.
            if (trigger is not null)
                Publish(trigger, new List<OrbiskResponseContent>());
        }
        catch (Exception e) when (e is FormatException or KeyNotFoundException or ArgumentException)
        {
            Logger.Log($"[ERROR] Orbisk response content has an invalid structure. Exception: {e.Message}");
        }
    }

    static object? PublishItem(object? value)
    {
        var item = AsMap(value);
        // A missing "type" throws and ends the reply, while an unknown or non-text one is only
        // logged by the last branch below.
        var type = item["type"] as string;
        // A test is named by its key: {"type":"tessim","button":"B"} gives the trial "button" with
        // the group "B". For "optimove", the end date counts seconds from 1970, so 86400 gives 2
        // January 1970; a number outside the range of DateTime throws an ArgumentException, which
        // Send catches.
        object? content = type switch
        {
            "cms" => new ContentManagement(item["model"] as string, item["segment"]),
            "tessim" => item.Keys.FirstOrDefault(key => key != "type") is { } trial ? new Tessim(trial, item[trial] as string) : null,
            "optimove" => new Optimove(AsInteger(item["template_id"]), new DateTime(1970, 1, 1).AddSeconds(AsInteger(item["end_date_ts"]))),
            "feature" => new Feature(item["name"] as string, item["value"] as string),
            _ => null,
        };
        if (content is not null)
            Publish(type!, content);
        else
            Logger.Log(type == "tessim" ? $"[ERROR] Failed to decode a Tessim event from {Json.Serialize(item)}" : $"[ERROR] Unknown event {type}: {Json.Serialize(item)}");
        return content;
    }

    static List<OrbiskResponseContent> CreateOrbiskResponseContent(List<object?> items)
    {
        // Keeps the order of first insertion. If a model has the same key as a test, its value
        // replaces the group but stays in the test's place.
        OrderedDictionary<string, object?> values = [];
        foreach (var test in items.OfType<Tessim>())
            values[test.Trial] = test.Group;
        foreach (var model in items.OfType<ContentManagement>().Where(model => model.Key is not null))
            values[model.Key!] = model.Value ?? new List<object?>();
        return [.. values.Select(pair => new OrbiskResponseContent(pair.Key, pair.Value))];
    }

    static void Publish(string topic, object content) => MainThreadDispatcher.Invoke(() =>
    {
        EventDispatcher.GlobalInstance.Publish(topic, [content]);
        Logger.Log($"[INFO] Sent event {topic}");
    });

    static Dictionary<string, object?> AsMap(object? value) => value as Dictionary<string, object?> ?? throw new FormatException("Not an object");

    /// <summary>
    /// Fractions and numbers in quotes are refused, which ends the reply at that item.
    /// </summary>
    static long AsInteger(object? value) => value switch
    {
        int number => number,
        long number => number,
        _ => throw new FormatException("Not an integer"),
    };
}

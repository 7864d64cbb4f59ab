using System.Text.Json;
using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Chat;

/// <summary>The drawn tips of all accounts on this device, at most one per tip id.</summary>
public sealed class SerializableTipsCollection
{
    /// <summary>Count, insert, remove and reorder here; only adding needs <see cref="Add"/>.</summary>
    [JsonPropertyName("list")]
    public List<GeneratedSerializableTip> List { get; init; } = [];

    /// <summary>Returns null for an empty or damaged text.</summary>
    public static SerializableTipsCollection? FromJson(string json)
    {
        try
        {
            var read = json.Length == 0 ? null : JsonSerializer.Deserialize<SerializableTipsCollection>(json);
            return read?.List is { } tips ? new() { List = [.. tips.OfType<GeneratedSerializableTip>().DistinctBy(tip => tip.Id)] } : null;
        }
        catch (JsonException error)
        {
            Log.Warning($"The saved chat tips are damaged: {error.Message}");
            return null;
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this);

    public bool ContainsTipWithId(int id) => List.Exists(tip => tip.Id == id);

    /// <summary>Replaces the entry with the same id, if there is one.</summary>
    public void Add(GeneratedSerializableTip tip)
    {
        if (List.FindIndex(other => other.Id == tip.Id) is >= 0 and var index)
            List[index] = tip;
        else
            List.Add(tip);
    }

    /// <summary>Returns null for an index outside the list.</summary>
    public GeneratedSerializableTip? Get(int index) => List.ElementAtOrDefault(index);
}

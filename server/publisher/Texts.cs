using System.Globalization;
using System.Text.Json;

namespace Gridora.Server;

/// <summary>The texts of one language, from the files that the server also serves to clients.</summary>
sealed class Texts(Dictionary<string, string> byId)
{
    /// <summary>The id itself if there is no such text.</summary>
    public string this[string id] => byId.GetValueOrDefault(id, id);

    /// <summary>English for a language that has no file.</summary>
    public static Texts Of(World world, string? language)
    {
        string? Find(string? id) => world.Content.FindFile(world.Content.Version.ToString(CultureInfo.InvariantCulture), $"{id}_text.json");
        return new((Find(language) ?? Find("en")) is { } file ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file))! : []);
    }
}

/*
 * Writes lists and maps as single texts and reads them back. Maps are built on the same joining as
 * plain lists, and ReadMap undoes one map at a time.
 */
using System.Globalization;

namespace Gridora.Analytics;

/// <summary>The text forms in which records store their lists. Nothing is escaped, and all values are read back as texts.</summary>
public static class AnalyticsUtils
{
    public static string ArrayToString<T>(IEnumerable<T>? list) => string.Join(", ", list?.Select(item => TextOf(item)) ?? []);

    /// <summary>
    /// Brackets are removed wherever they occur, and an item containing ", " comes back as two.
    /// </summary>
    public static List<string> StringToArray(string text) => text.Length == 0 ? [] : [.. text.Replace("[", "").Replace("]", "").Split(", ")];

    public static List<T> StringToArray<T>(string text, Converter<string, T> parse) => StringToArray(text).ConvertAll(parse);

    /// <summary>
    /// One map gives, for example, [{"type": "coins", "amount": "5"}]. Null and empty lists both
    /// give an empty text.
    /// </summary>
    public static string KeyValueArrayToString(IReadOnlyList<Dictionary<string, object>>? maps) => maps is not { Count: > 0 }
        ? ""
        : $"[{ArrayToString(maps.Select(map => $"{{{ArrayToString(map.Select(entry => $"\"{entry.Key}\": \"{TextOf(entry.Value)}\""))}}}"))}]";

    /// <summary>Skips whatever is damaged.</summary>
    public static List<Dictionary<string, object>> KeyValueStringToArray(string text) =>
        text is ['[', '{', .. var maps, '}', ']'] ? [.. maps.Split("}, {").Select(ReadMap)] : [];

    static Dictionary<string, object> ReadMap(string text)
    {
        Dictionary<string, object> map = [];
        // The limit of 2 lets a value contain the separator itself. Entries without one are
        // skipped, and a repeated key keeps its last value.
        foreach (var entry in text is ['"', .. var entries, '"'] ? entries.Split("\", \"") : [])
            if (entry.Split("\": \"", 2) is [var key, var value])
                map[key] = value;
        return map;
    }

    /// <summary>
    /// The invariant culture keeps 1.5 from being written as "1,5" on some systems.
    /// </summary>
    static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}

namespace Gridora.Core;

/// <summary>How whole numbers are read; each kind of file has its own rule.</summary>
public enum JsonNumbers
{
    /// <summary>As a 32-bit number if it fits, else a 64-bit one, else a double.</summary>
    Shortest,

    /// <summary>As a 64-bit number.</summary>
    Long,

    /// <summary>As a 64-bit number; one with an "E" is a double.</summary>
    Stored,
}

/// <summary>
/// Texts of loose data: maps (<c>Dictionary&lt;string, object?&gt;</c>), lists (<c>List&lt;object?&gt;</c>), texts, numbers, truth values and nothing.
/// The reader forgives much, and gives nothing for what makes no sense. It never fails, whatever the text.
/// </summary>
public static class Json
{
    /// <summary>The first value of the text.</summary>
    public static object? Deserialize(string? text, JsonNumbers numbers = JsonNumbers.Shortest) =>
        text is null ? null : new JsonReader(text, numbers).Read();

    /// <summary>The same as a map; nothing when it is none.</summary>
    public static Dictionary<string, object?>? DeserializeMap(string? text, JsonNumbers numbers = JsonNumbers.Shortest) =>
        Deserialize(text, numbers) as Dictionary<string, object?>;

    /// <summary>The value as a text without blanks and line breaks.</summary>
    public static string Serialize(object? value) => JsonWriter.Write(value);
}

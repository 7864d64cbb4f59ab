namespace Gridora.Core;

/// <summary>How integers are parsed; each kind of file has its own rule.</summary>
public enum JsonNumbers
{
    /// <summary>As an int if it fits, else a long, else a double.</summary>
    Shortest,

    /// <summary>As a long.</summary>
    Long,

    /// <summary>As a long, or as a double if it contains an "E".</summary>
    Stored,
}

/// <summary>
/// Reads and writes untyped JSON: maps (<c>Dictionary&lt;string, object?&gt;</c>), lists (<c>List&lt;object?&gt;</c>), strings,
/// numbers, Booleans and null. The parser is lenient, returns null for invalid input, and never throws.
/// </summary>
public static class Json
{
    /// <summary>Parses the first value in the text.</summary>
    public static object? Deserialize(string? text, JsonNumbers numbers = JsonNumbers.Shortest) =>
        text is null ? null : new JsonReader(text, numbers).Read();

    /// <summary>Parses a JSON object; returns null for anything else.</summary>
    public static Dictionary<string, object?>? DeserializeMap(string? text, JsonNumbers numbers = JsonNumbers.Shortest) =>
        Deserialize(text, numbers) as Dictionary<string, object?>;

    /// <summary>Serializes a value without white space.</summary>
    public static string Serialize(object? value) => JsonWriter.Write(value);
}

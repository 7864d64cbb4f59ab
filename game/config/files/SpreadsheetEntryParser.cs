/*
 * Reads typed values from one row of a sheet, whose cells may hold scalars, lists or objects.
 * Apart from GetValue, the getters start at Resolve, which picks the value for the player's group.
 * The named-type getters then print it with TextOf and parse that text, so the number 5 and the
 * string "5" give the same result, while the generic ones hand it to Conversion. Groups are looked
 * up in abTests at each read, so one assigned later changes the results without parsing the file
 * again.
 */
using System.Globalization;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// A row of a <see cref="SpreadsheetFileParser"/>. Numbers are parsed with the invariant culture. Unconvertible cells are logged
/// for the sheet's author.
/// </summary>
public sealed class SpreadsheetEntryParser(Dictionary<string, object?> row, ConfigurationAbTests abTests, string sheet, int number) : IEntryParser
{
    delegate bool Converter<T>(string text, out T value);

    const string WrappedValue = "_value";
    const string TestName = "name";

    /// <summary>
    /// An empty text cell is returned as "", because the default replaces only null, which TextOf
    /// gives for missing, list and object cells.
    /// </summary>
    public string GetString(string key, string defaultValue = "") => TextOf(Resolve(key)) ?? defaultValue;

    public bool GetBool(string key, bool defaultValue = false) => Get(key, defaultValue, bool.TryParse);

    /// <summary>
    /// Does not round, unlike GetIntList: a cell of 3.0 prints as "3" and is read, but 2.5 is
    /// logged and gives the default.
    /// </summary>
    public int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue, ToInt);

    public float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue, ToFloat);

    public List<string> GetStringList(string key, string defaultValue = "", string delimiter = ",") =>
        GetList(key, defaultValue, delimiter, static (string text, out string value) => (value = text) == text);

    public List<bool> GetBoolList(string key, string defaultValue = "", string delimiter = ",") =>
        GetList<bool>(key, defaultValue, delimiter, ToBool);

    public List<int> GetIntList(string key, string defaultValue = "", string delimiter = ",") =>
        GetList<int>(key, defaultValue, delimiter, ToInt, roundsNumbers: true);

    public List<float> GetFloatList(string key, string defaultValue = "", string delimiter = ",") =>
        GetList<float>(key, defaultValue, delimiter, ToFloat);

    public T GetPrimitive<T>(string key, T defaultValue) => Conversion.TryConvert(Resolve(key), out T? value) ? value : defaultValue;

    public List<T> GetPrimitiveCollection<T>(string key, string defaultValue = "", string delimiter = ",")
    {
        var list = new List<T>();
        foreach (var item in ItemsOf(key, defaultValue, delimiter))
            if (Conversion.TryConvert(item, out T? value))
                list.Add(value);
        return list;
    }

    public void SetAbTests(ConfigurationAbTests tests) => abTests = tests;

    /// <summary>
    /// Skips Resolve, so a wrapped or per-group cell comes back as its whole dictionary.
    /// </summary>
    public object? GetValue(string key, object? defaultValue = null) => row.GetValueOrDefault(key) ?? defaultValue;

    /// <summary>In lists, numbers are accepted as Booleans too.</summary>
    static bool ToBool(string text, out bool value)
    {
        if (bool.TryParse(text, out value))
            return true;
        // A failed parse leaves number at 0, so value is false whenever the method returns false.
        var isNumber = ToFloat(text, out var number);
        value = number != 0;
        return isNumber;
    }

    static bool ToInt(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    static bool ToFloat(string text, out float value) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    /// <summary>Unwraps the cell and selects the value for the player's A/B test group.</summary>
    object? Resolve(string key)
    {
        var cell = row.GetValueOrDefault(key);
        if (cell is Dictionary<string, object?> wrapped && wrapped.TryGetValue(WrappedValue, out var inner))
            cell = inner;
        // With {"name": "t", "default": 5, "b": 7}, a player in group b of test t gets 7 and one
        // without a group gets 5. If the group has no entry, the dictionary itself remains and the
        // scalar getters fall back to their default.
        if (cell is Dictionary<string, object?> byGroup && TextOf(byGroup.GetValueOrDefault(TestName)) is { } test
            && byGroup.TryGetValue(abTests.Get(test), out var own))
            cell = own;
        return cell;
    }

    /// <summary>The printed form of a JSON scalar; null for anything else.</summary>
    internal static string? TextOf(object? value) => value switch
    {
        string text => text,
        long number => number.ToString(CultureInfo.InvariantCulture),
        double number => number.ToString("0.##############", CultureInfo.InvariantCulture),
        bool truth => truth ? "True" : "False",
        _ => null,
    };

    T Get<T>(string key, T defaultValue, Converter<T> convert) =>
        Resolve(key) is { } cell && Convert(key, cell, convert, out var value) ? value : defaultValue;

    /// <summary>An empty cell counts as missing and is not logged.</summary>
    bool Convert<T>(string key, object? cell, Converter<T> convert, out T value)
    {
        var text = TextOf(cell);
        if (text is not null && convert(text, out value))
            return true;
        value = default!;
        if (text != "")
            Log.Warning($"{key} in row {number} in sheet {sheet} does not fit: {text ?? "not a scalar value"}");
        return false;
    }

    List<T> GetList<T>(string key, string defaultValue, string delimiter, Converter<T> convert, bool roundsNumbers = false)
    {
        var list = new List<T>();
        foreach (var item in ItemsOf(key, defaultValue, delimiter))
            if (Convert(key, roundsNumbers && item is double exact ? Math.Round(exact, MidpointRounding.ToEven) : item, convert, out var value))
                list.Add(value);
        return list;
    }

    List<object?> ItemsOf(string key, string defaultValue, string delimiter)
    {
        if (Resolve(key) is not { } cell)
            return [];
        if (cell is List<object?> items)
            return items;
        // The default is split like a cell's text, and replaces a text that is empty or a value
        // that is not scalar.
        var text = TextOf(cell) is { Length: > 0 } own ? own : defaultValue;
        // Parts are not trimmed and empty ones are kept: "1,,2" yields three items, of which the
        // number lists silently drop the middle one.
        return text.Length == 0 ? [] : [.. text.Split(delimiter)];
    }
}

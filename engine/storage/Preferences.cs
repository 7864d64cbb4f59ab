using System.Globalization;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// Small values that outlive a run. They are written at <see cref="Save"/>, when the game pauses and when it quits;
/// a program killed in between loses no more than what was set since.
/// </summary>
public static class Preferences
{
    static Dictionary<string, string>? values;
    static bool changed;

    static Preferences() => Statics.OnReset(() =>
    {
        values = null;
        changed = false;
    });

    static string Place => Path.Combine(Files.Data, "preferences.json");

    static Dictionary<string, string> Values => values ??= Load();

    /// <summary>The number kept under the key; the other one when there is none.</summary>
    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetText(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetText(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    public static string GetText(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);

    public static void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetText(string key, string value)
    {
        changed |= GetText(key) != value || !Has(key);
        Values[key] = value;
    }

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key) => changed |= Values.Remove(key);

    /// <summary>Writes what has changed. False when the disk refuses; the next save tries again.</summary>
    public static bool Save()
    {
        if (changed && Files.Write(Place, JsonSerializer.SerializeToUtf8Bytes(Values)))
            changed = false;
        return !changed;
    }

    static Dictionary<string, string> Load()
    {
        if (!File.Exists(Place))
            return [];
        try
        {
            if (Files.Read(Place) is { } bytes && JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) is { } read)
                return read;
        }
        catch (JsonException)
        {
        }

        Files.SetAside(Place);
        return [];
    }
}

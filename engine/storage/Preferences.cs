using System.Globalization;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// Small values that persist between runs. They are written on <see cref="Save"/>, on pause and on quit; a killed process loses only the
/// changes since then.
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

    static string FilePath => Path.Combine(Files.Data, "preferences.json");

    static Dictionary<string, string> Values => values ??= Load();

    /// <summary>The number stored under the key, or <paramref name="otherwise"/> if there is none.</summary>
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

    /// <summary>Writes the file if anything changed. False on an I/O error; the next save retries.</summary>
    public static bool Save()
    {
        if (changed && Files.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values)))
            changed = false;
        return !changed;
    }

    static Dictionary<string, string> Load()
    {
        if (!File.Exists(FilePath))
            return [];
        try
        {
            if (Files.Read(FilePath) is { } bytes && JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) is { } read)
                return read;
        }
        catch (JsonException)
        {
        }

        Files.SetAside(FilePath);
        return [];
    }
}

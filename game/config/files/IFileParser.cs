namespace Gridora.Config;

/// <summary>A configuration file, as its readers see it.</summary>
public interface IFileParser
{
    /// <summary>Returns the rows of the given sheets, concatenated in order.</summary>
    List<IEntryParser> GetEntries(params string[] sheets);
}

/// <summary>
/// A row of a sheet. A missing or unconvertible cell yields the default value. A cell's value may depend on the player's A/B test
/// group.
/// </summary>
public interface IEntryParser
{
    string GetString(string key, string defaultValue = "");

    bool GetBool(string key, bool defaultValue = false);

    int GetInt(string key, int defaultValue = 0);

    float GetFloat(string key, float defaultValue = 0);

    /// <summary>Reads a list, or a string split at the delimiter. Unconvertible items are skipped.</summary>
    List<string> GetStringList(string key, string defaultValue = "", string delimiter = ",");

    List<bool> GetBoolList(string key, string defaultValue = "", string delimiter = ",");

    List<int> GetIntList(string key, string defaultValue = "", string delimiter = ",");

    List<float> GetFloatList(string key, string defaultValue = "", string delimiter = ",");

    /// <summary>Converts the cell to any number type, a Boolean or a string.</summary>
    T GetPrimitive<T>(string key, T defaultValue);

    List<T> GetPrimitiveCollection<T>(string key, string defaultValue = "", string delimiter = ",");

    /// <summary>Returns the raw cell, for callers that read structured values.</summary>
    object? GetValue(string key, object? defaultValue = null);
}

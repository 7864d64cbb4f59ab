namespace Gridora.Config;

/// <summary>A configuration file, as its readers see it.</summary>
public interface IFileParser
{
    /// <summary>The rows of these sheets, one sheet after the other.</summary>
    List<IEntryParser> GetEntries(params string[] sheets);
}

/// <summary>
/// A row of a sheet. A cell that is missing, or that does not fit, gives the default. What a cell holds may depend on the
/// test group that the player is in.
/// </summary>
public interface IEntryParser
{
    string GetString(string key, string defaultValue = "");

    bool GetBool(string key, bool defaultValue = false);

    int GetInt(string key, int defaultValue = 0);

    float GetFloat(string key, float defaultValue = 0);

    /// <summary>A list, or a text cut at each delimiter. What does not fit is left out.</summary>
    List<string> GetStringList(string key, string defaultValue = "", string delimiter = ",");

    List<bool> GetBoolList(string key, string defaultValue = "", string delimiter = ",");

    List<int> GetIntList(string key, string defaultValue = "", string delimiter = ",");

    List<float> GetFloatList(string key, string defaultValue = "", string delimiter = ",");

    /// <summary>The cell as it is in the file, for those who read more than one value from it.</summary>
    object? GetValue(string key, object? defaultValue = null);
}

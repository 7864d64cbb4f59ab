/*
 * Base for readers whose sheet is a list of settings. OnConfigFileParsed keeps the rows that apply
 * to this client, indexed by key, and then raises OnParsingComplete. The getters convert the value
 * only when asked, so the same setting can be read as different types. Before the first file, and
 * for unknown keys, they return the default or an empty list.
 */
using Gridora.Core;

namespace Gridora.Config;

/// <summary>
/// Reads a sheet of settings, with the key in column "k" and the value in column "v". Rows can be limited to a range of client
/// versions; if several matching rows have the same key, the last one wins.
/// </summary>
public abstract class KeyValueReader(string sheet) : IConfigurationReader
{
    const string Key = "k";
    const string Value = "v";

    readonly Dictionary<string, IEntryParser> rows = [];

    /// <summary>Raised each time the sheet has been read.</summary>
    public event Action? OnParsingComplete;

    /// <summary>
    /// Must come after VersionMatrixReader, which runs at the highest priority and sets the version
    /// group that AppliesToThisClient reads.
    /// </summary>
    public virtual PrioritySortingOrder Priority => PrioritySortingOrder.VeryHigh;

    public string GetString([Names(NamesAttribute.Setting)] string key, string defaultValue = "") =>
        rows.GetValueOrDefault(key)?.GetString(Value, defaultValue) ?? defaultValue;

    public bool GetBool([Names(NamesAttribute.Setting)] string key, bool defaultValue = false) =>
        rows.GetValueOrDefault(key)?.GetBool(Value, defaultValue) ?? defaultValue;

    public int GetInt([Names(NamesAttribute.Setting)] string key, int defaultValue = 0) =>
        rows.GetValueOrDefault(key)?.GetInt(Value, defaultValue) ?? defaultValue;

    public float GetFloat([Names(NamesAttribute.Setting)] string key, float defaultValue = 0) =>
        rows.GetValueOrDefault(key)?.GetFloat(Value, defaultValue) ?? defaultValue;

    /// <summary>
    /// In the list getters only an existing row sees the default; a key without a row gives an
    /// empty list.
    /// </summary>
    public List<string> GetStringList([Names(NamesAttribute.Setting)] string key, string defaultValue = "", string delimiter = ",") =>
        rows.GetValueOrDefault(key)?.GetStringList(Value, defaultValue, delimiter) ?? [];

    public List<bool> GetBoolList([Names(NamesAttribute.Setting)] string key, string defaultValue = "", string delimiter = ",") =>
        rows.GetValueOrDefault(key)?.GetBoolList(Value, defaultValue, delimiter) ?? [];

    public List<int> GetIntList([Names(NamesAttribute.Setting)] string key, string defaultValue = "", string delimiter = ",") =>
        rows.GetValueOrDefault(key)?.GetIntList(Value, defaultValue, delimiter) ?? [];

    public List<float> GetFloatList([Names(NamesAttribute.Setting)] string key, string defaultValue = "", string delimiter = ",") =>
        rows.GetValueOrDefault(key)?.GetFloatList(Value, defaultValue, delimiter) ?? [];

    /// <summary>
    /// This uses TryGetValue because "?." cannot be applied to a call that returns an unconstrained
    /// T.
    /// </summary>
    public T GetPrimitive<T>([Names(NamesAttribute.Setting)] string key, T defaultValue) =>
        rows.TryGetValue(key, out var row) ? row.GetPrimitive(Value, defaultValue) : defaultValue;

    public List<T> GetPrimitiveCollection<T>([Names(NamesAttribute.Setting)] string key, string defaultValue = "", string delimiter = ",") =>
        rows.GetValueOrDefault(key)?.GetPrimitiveCollection<T>(Value, defaultValue, delimiter) ?? [];

    /// <summary>Returns the key's whole row.</summary>
    public IEntryParser? GetValue([Names(NamesAttribute.Setting)] string key, IEntryParser? defaultValue = null) =>
        rows.GetValueOrDefault(key) ?? defaultValue;

    public virtual void OnConfigFileParsed(IFileParser parser)
    {
        // Without this, keys that the new file no longer has would keep their old values.
        rows.Clear();
        foreach (var row in parser.GetEntries(sheet))
            if (AppliesToThisClient(row) && row.GetString(Key) is { Length: > 0 } key)
                rows[key] = row;
        // Raised after the loop, so that handlers see the complete set of rows, and also when the
        // sheet yielded none.
        OnParsingComplete?.Invoke();
    }

    protected virtual bool AppliesToThisClient(IEntryParser row)
    {
        // This is the version group, not the client version itself; without a manager it is 1. In
        // group 5, a row with minimum 3 and no maximum applies, since the maximum then defaults to
        // 5, but one with minimum 6 does not.
        var version = (int)(Managers.Get<GR_VersionManager>()?.VersionId ?? 1);
        return row.GetInt("minClientVersion") <= version && version <= row.GetInt("maxClientVersion", version);
    }
}

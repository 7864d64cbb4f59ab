using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

public enum ConfigID
{
    None,

    /// <summary>The URL of the configuration folder, with "$" as the placeholder for the version.</summary>
    ConfigurationData,
    AssetBundlePath,
    AssetBundlePostFix,
    LatestFileName,

    /// <summary>The name of the game server.</summary>
    ServerAddressData,
}

/// <summary>A possible value of a build setting, and the environments that select it by default.</summary>
public sealed record PredefinableString(string Name, string Value, params BuildConfigurationPredefinedSet[] UseInPredefinedSets)
{
    public bool IsPredefinedFor(BuildConfigurationPredefinedSet set) => UseInPredefinedSets.Contains(set);
}

/// <summary>
/// A build setting that depends on the environment. A developer can override it in the stored preferences,
/// which persists across restarts.
/// </summary>
public sealed class BuildConfigurationData(ConfigID id, params PredefinableString[] dataValues)
{
    string currentValue = "";

    public ConfigID ConfigDataId => id;

    string NameKey => id + "_key";

    string UseCustomKey => id + "_use_custom";

    string CustomValueKey => id + "_custom_data";

    public string GetCurrentValue() => currentValue;

    /// <summary>Selects and stores the value of an environment. Returns false, and changes nothing, if it has none.</summary>
    public bool OverrideWithPredefinedSet(BuildConfigurationPredefinedSet set) => Select(FindFor(set));

    internal void Initialize(BuildConfigurationPredefinedSet set)
    {
        if (Preferences.GetInt(UseCustomKey) > 0)
        {
            currentValue = Preferences.GetText(CustomValueKey);
            return;
        }

        Select(Array.Find(dataValues, v => v.Name == Preferences.GetText(NameKey)) ?? FindFor(set) ?? FindFor(BuildConfigurationPredefinedSet.LIVE));
    }

    bool Select(PredefinableString? chosen)
    {
        if (chosen is null)
            return false;
        currentValue = chosen.Value;
        Preferences.SetText(NameKey, chosen.Name);
        Preferences.SetInt(UseCustomKey, -1);
        Preferences.SetText(CustomValueKey, chosen.Value);
        return true;
    }

    PredefinableString? FindFor(BuildConfigurationPredefinedSet set) => Array.Find(dataValues, v => v.IsPredefinedFor(set));
}

/// <summary>The registry of all environment-dependent build settings.</summary>
public static class BuildConfigurationHandling
{
    static readonly Dictionary<ConfigID, BuildConfigurationData> configurations = [];

    static BuildConfigurationHandling() => Statics.OnReset(configurations.Clear);

    public static void Setup(IEnumerable<BuildConfigurationData> entries, BuildConfigurationPredefinedSet initialSet)
    {
        foreach (var entry in entries)
        {
            entry.Initialize(initialSet);
            configurations[entry.ConfigDataId] = entry;
        }
    }

    public static BuildConfigurationData? GetConfiguration(ConfigID id)
    {
        if (configurations.TryGetValue(id, out var entry))
            return entry;
        Log.Error($"BuildConfigurationData::GetConfiguration -> {id} not found!");
        return null;
    }
}

using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

public enum ConfigID
{
    None,

    /// <summary>The folder of the configuration files, with a "$" where the version goes.</summary>
    ConfigurationData,
    AssetBundlePath,
    AssetBundlePostFix,
    LatestFileName,

    /// <summary>The name of the game server.</summary>
    ServerAddressData,
}

/// <summary>A value that an address or switch can have, and the surroundings that use it by themselves.</summary>
public sealed record PredefinableString(string Name, string Value, params BuildConfigurationPredefinedSet[] UseInPredefinedSets);

/// <summary>
/// An address or switch that depends on the surroundings the game runs in. A developer's choice in the stored
/// preferences counts more, and stays over restarts.
/// </summary>
public sealed class BuildConfigurationData(ConfigID id, params PredefinableString[] dataValues)
{
    string currentValue = "";

    public ConfigID ConfigDataId => id;

    string KeyPlace => id + "_key";

    string UseCustomPlace => id + "_use_custom";

    string CustomPlace => id + "_custom_data";

    public string GetCurrentValue() => currentValue;

    internal void Initialize(BuildConfigurationPredefinedSet set)
    {
        if (Preferences.GetInt(UseCustomPlace) > 0)
        {
            currentValue = Preferences.GetText(CustomPlace);
            return;
        }

        var chosen = Array.Find(dataValues, v => v.Name == Preferences.GetText(KeyPlace))
            ?? FindFor(set) ?? FindFor(BuildConfigurationPredefinedSet.LIVE);
        if (chosen is null)
            return;
        currentValue = chosen.Value;
        Preferences.SetText(KeyPlace, chosen.Name);
        Preferences.SetInt(UseCustomPlace, -1);
        Preferences.SetText(CustomPlace, chosen.Value);
    }

    PredefinableString? FindFor(BuildConfigurationPredefinedSet set) => Array.Find(dataValues, v => v.UseInPredefinedSets.Contains(set));
}

/// <summary>All addresses and switches that depend on the surroundings.</summary>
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

namespace Gridora.Config;

/// <summary>The player's group in each A/B test.</summary>
public sealed class ConfigurationAbTests
{
    public const string DefaultGroupName = "default";

    readonly Dictionary<string, string> dictionary = [];

    public void Add(string test, string group) => dictionary[test] = group;

    /// <summary>The player's group, or the default one.</summary>
    public string Get(string test) => dictionary.GetValueOrDefault(test, DefaultGroupName);

    /// <summary>Gets the player's group. Returns true only if it is not the default group.</summary>
    public bool TryGet(string test, out string group) => (group = Get(test)) != DefaultGroupName;
}

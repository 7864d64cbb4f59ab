namespace Gridora.Config;

/// <summary>Which group the player is in, for each test of two or more forms of something.</summary>
public sealed class ConfigurationAbTests
{
    public const string DefaultGroupName = "default";

    readonly Dictionary<string, string> dictionary = [];

    public void Add(string test, string group) => dictionary[test] = group;

    /// <summary>The player's group, or the default one.</summary>
    public string Get(string test) => dictionary.GetValueOrDefault(test, DefaultGroupName);

    /// <summary>The same. True only when the player is in another group than the default one.</summary>
    public bool TryGet(string test, out string group) => (group = Get(test)) != DefaultGroupName;
}

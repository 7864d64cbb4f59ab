namespace Gridora.Config;

/// <summary>The player's group in each A/B test.</summary>
public sealed class ConfigurationAbTests
{
    public const string DefaultGroupName = "default";

    readonly Dictionary<string, string> dictionary = [];

    public void Add(string test, string group) => dictionary[test] = group;

    public void AddRange(IEnumerable<KeyValuePair<string, string>> groupsByTest)
    {
        foreach (var (test, group) in groupsByTest)
            Add(test, group);
    }

    /// <summary>Adds the records in which both named properties hold a text.</summary>
    public void AddRange(IEnumerable<object?> records, string testProperty, string groupProperty)
    {
        foreach (var record in records.OfType<object>())
        {
            object? Read(string property) => record.GetType().GetProperty(property)?.GetValue(record);
            if (Read(testProperty) is string { Length: > 0 } test && Read(groupProperty) is string { Length: > 0 } group)
                Add(test, group);
        }
    }

    public bool Remove(string test) => dictionary.Remove(test);

    public void Clear() => dictionary.Clear();

    /// <summary>Whether the player is in a group other than the default one.</summary>
    public bool ContainsKey(string test) => TryGet(test, out _);

    /// <summary>The player's group, or the default one.</summary>
    public string Get(string test) => dictionary.GetValueOrDefault(test, DefaultGroupName);

    /// <summary>Gets the player's group. Returns true only if it is not the default group.</summary>
    public bool TryGet(string test, out string group) => (group = Get(test)) != DefaultGroupName;
}

namespace Gridora.Engine;

/// <summary>Lists the bundles of a category. It is stored in a bundle named after the category.</summary>
public sealed class BundleManifest : SettingsAsset
{
    public sealed record Entry(string Hash, string[] Dependencies);

    public Dictionary<string, Entry> Bundles { get; set; } = [];

    /// <summary>The transitive dependencies of a bundle, excluding the bundle itself.</summary>
    public List<string> AllDependencies(string bundle)
    {
        var all = new List<string> { bundle };
        for (var i = 0; i < all.Count; i++)
            if (Bundles.TryGetValue(all[i], out var entry))
                all.AddRange(entry.Dependencies.Except(all));
        return all[1..];
    }
}

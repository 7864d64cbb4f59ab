namespace Gridora.Engine;

/// <summary>Lists the bundles of a category. It is stored in a bundle named after the category.</summary>
public sealed class BundleManifest : SettingsAsset
{
    internal const string AssetName = "manifest";

    public sealed record Entry(string Hash, string[] Dependencies);

    public Dictionary<string, Entry> Bundles { get; set; } = [];

    /// <summary>Reads a category's manifest bundle in the background. The result is null if the file is missing or invalid.</summary>
    public static Job<BundleManifest> ReadLater(string file) => Job<BundleManifest>.Start(_ =>
    {
        var bundle = Bundle.Open(file);
        var manifest = bundle?.Load<BundleManifest>(AssetName);
        bundle?.Unload();
        // The file is a download, so any member may be null.
        return manifest?.Bundles?.Values.All(entry => entry?.Dependencies?.Contains(null) == false) == true ? manifest : null;
    });

    /// <summary>Null if the bundle is not listed or its hash is invalid.</summary>
    public string? HashOf(string bundle) => Bundles.TryGetValue(bundle, out var entry) && BundleHash.IsValid(entry.Hash) ? entry.Hash : null;

    public IReadOnlyList<string> DirectDependencies(string bundle) => Bundles.GetValueOrDefault(bundle)?.Dependencies ?? [];

    /// <summary>The transitive dependencies of a bundle, excluding the bundle itself.</summary>
    public List<string> AllDependencies(string bundle)
    {
        var all = new List<string> { bundle };
        for (var i = 0; i < all.Count; i++)
            all.AddRange(DirectDependencies(all[i]).Except(all));
        return all[1..];
    }
}

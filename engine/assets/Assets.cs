namespace Gridora.Engine;

/// <summary>The registry of assets by name. Names are case-insensitive; the last asset added for a name and type wins.</summary>
public static class Assets
{
    sealed record Entry(Type Kind, Lazy<Asset?> Asset);

    static readonly Dictionary<string, List<Entry>> byName = new(StringComparer.OrdinalIgnoreCase);

    static Assets() => Statics.OnReset(byName.Clear);

    public static void Add(Asset asset) => Add(asset.Name, asset.GetType(), new Lazy<Asset?>(asset));

    /// <summary>Adds the images and sounds in a folder and its subfolders, by file name. Each is loaded on first use.</summary>
    public static void AddFolder(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            if (AssetFile.KindOf(file) is { } kind)
                Add(Path.GetFileNameWithoutExtension(file), kind, new Lazy<Asset?>(() => Files.Read(file) is { } bytes ? AssetFile.Read(file, bytes) : null));
    }

    public static T? Find<T>(string name) where T : Asset => (T?)Find(typeof(T), name);

    internal static Asset? Find(Type kind, string name) =>
        byName.GetValueOrDefault(name)?.FindLast(e => kind.IsAssignableFrom(e.Kind))?.Asset.Value;

    static void Add(string name, Type kind, Lazy<Asset?> asset)
    {
        if (!byName.TryGetValue(name, out var entries))
            byName[name] = entries = [];
        entries.RemoveAll(e => e.Kind == kind);
        entries.Add(new Entry(kind, asset));
    }
}

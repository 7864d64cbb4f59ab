using System.IO.Compression;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// A zip file of images and settings that is loaded and unloaded as a unit. Assets loaded from it stay valid after it is unloaded.
/// </summary>
public sealed class Bundle
{
    /// <summary>The contents of a small file can be large enough to exhaust the memory.</summary>
    const long MaxSize = 64 << 20;

    // One lock for all bundles, because assets in one may refer to assets in another.
    static readonly Lock gate = new();
    static readonly List<Bundle> loaded = [];

    readonly Dictionary<string, byte[]> files = [];
    readonly Dictionary<string, Asset?> assets = [];

    static Bundle() => Statics.OnReset(() =>
    {
        lock (gate)
            loaded.Clear();
    });

    Bundle(string name) => Name = name;

    /// <summary>The bundle's file name.</summary>
    public string Name { get; }

    /// <summary>The paths of its ".scene" entries. A bundle that has any is a scene bundle.</summary>
    public IReadOnlyList<string> ScenePaths { get; private set; } = [];

    /// <summary>False after <see cref="Unload"/>.</summary>
    public bool IsLoaded
    {
        get
        {
            lock (gate)
                return loaded.Contains(this);
        }
    }

    /// <summary>Reads a bundle synchronously; null if the file is missing or not a bundle.</summary>
    public static Bundle? Open(string file) => Read(file, null, null);

    /// <summary>Reads a bundle in the background. If a hash is given, a file with another one counts as not a bundle.</summary>
    public static Job<Bundle> OpenLater(string file, string? hash = null) => Job<Bundle>.Start(job => Read(file, hash, job));

    /// <summary>Loads an asset by path or by name alone, ignoring extension and case. Null if there is none of that type.</summary>
    public T? Load<T>(string path) where T : Asset => Load(typeof(T), path) as T;

    public List<Asset> LoadAll() => LoadAll(null);

    public Job<List<Asset>> LoadAllLater() => Job<List<Asset>>.Start(LoadAll);

    /// <summary>Releases the bundle's contents. Nothing can be loaded from it afterwards.</summary>
    public void Unload()
    {
        lock (gate)
        {
            loaded.Remove(this);
            files.Clear();
            assets.Clear();
        }
    }

    static Bundle? Read(string file, string? hash, Job<Bundle>? job)
    {
        if (Files.Read(file) is not { } bytes || (hash is not null && !BundleHash.Matches(bytes, hash)))
            return null;
        try
        {
            var bundle = new Bundle(Path.GetFileName(file));
            using var zip = new ZipArchive(new MemoryStream(bytes));
            var size = 0L;
            foreach (var entry in zip.Entries)
            {
                using var stream = entry.Open();
                var content = ReadAtMost(stream, MaxSize - size);
                size += content.Length;
                bundle.files[entry.FullName] = content;
                job?.Progress = (float)bundle.files.Count / zip.Entries.Count;
            }

            bundle.ScenePaths = [.. bundle.files.Keys.Where(path => path.EndsWith(".scene", StringComparison.Ordinal))];
            lock (gate)
                loaded.Add(bundle);
            return bundle;
        }
        catch (InvalidDataException)
        {
            Log.Warning($"{file} is not a bundle");
            return null;
        }
    }

    /// <summary>The length that the archive states can't be trusted.</summary>
    static byte[] ReadAtMost(Stream stream, long most)
    {
        var content = new MemoryStream();
        var buffer = new byte[1 << 15];
        while (stream.Read(buffer) is > 0 and var count)
        {
            if (content.Length + count > most)
                throw new InvalidDataException("The contents are too large");
            content.Write(buffer, 0, count);
        }

        return content.ToArray();
    }

    List<Asset> LoadAll(Job<List<Asset>>? job)
    {
        string[] paths;
        lock (gate)
            paths = [.. files.Keys];
        var all = new List<Asset>();
        for (var i = 0; i < paths.Length; i++)
        {
            // Lock per asset, so that the main thread never waits for a whole bundle.
            lock (gate)
                if (Load(paths[i]) is { } asset)
                    all.Add(asset);
            job?.Progress = (i + 1f) / paths.Length;
        }

        return all;
    }

    Asset? Load(Type kind, string path)
    {
        lock (gate)
            return files.Keys.Where(f => IsMeant(f, path)).Select(Load).FirstOrDefault(kind.IsInstanceOfType);
    }

    Asset? Load(string path)
    {
        if (assets.TryGetValue(path, out var known) || !files.ContainsKey(path))
            return known;
        if (!path.EndsWith(".json", StringComparison.OrdinalIgnoreCase))
            return assets[path] = ReadPicture(path);
        try
        {
            var json = SettingsText.Parse(files[path]);
            var settings = SettingsText.Make(json);
            settings.Name = Path.GetFileNameWithoutExtension(path);
            // Cache before filling, so that circular references between settings resolve.
            assets[path] = settings;
            SettingsText.Fill(settings, json, FindReferred);
            return settings;
        }
        catch (Exception e) when (e is JsonException or NotSupportedException or InvalidOperationException)
        {
            // The JSON reader throws the last of these for text that is not valid Unicode.
            Log.Warning($"{Name}/{path}: {e.Message}");
            return assets[path] = null;
        }
    }

    Sprite? ReadPicture(string path)
    {
        if (ImageFile.Read(files[path]) is { } image)
            return new Sprite(Path.GetFileNameWithoutExtension(path), image);
        Log.Warning($"{Name}/{path} can't be read");
        return null;
    }

    Asset? FindReferred(Type kind, string name) => Load(kind, name) ?? loaded.Select(b => b.Load(kind, name)).FirstOrDefault(a => a is not null);

    static bool IsMeant(string file, string path)
    {
        file = Path.ChangeExtension(file, null);
        return Same(file, path) || Same(file, Path.ChangeExtension(path, null)) || Same(Path.GetFileName(file), path);

        static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);
    }
}

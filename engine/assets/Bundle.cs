using System.IO.Compression;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// A file of assets that is loaded and dropped as one: a zip of pictures, sounds and settings. What it gave out lives
/// on as long as somebody uses it, also after the bundle is dropped.
/// </summary>
public sealed class Bundle
{
    // For all bundles together, since the assets of one may refer to those of another.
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

    /// <summary>The name of its file.</summary>
    public string Name { get; }

    /// <summary>False once it was unloaded.</summary>
    public bool IsLoaded
    {
        get
        {
            lock (gate)
                return loaded.Contains(this);
        }
    }

    /// <summary>Reads a bundle at once; null when the file is missing or is none.</summary>
    public static Bundle? Open(string file) => Read(file, null);

    public static Job<Bundle> OpenLater(string file) => Job<Bundle>.Start(job => Read(file, job));

    /// <summary>
    /// One asset by its path, or by its name alone; endings and letter case do not matter. Null when there is none of that kind.
    /// </summary>
    public T? Load<T>(string path) where T : Asset => Load(typeof(T), path) as T;

    public List<Asset> LoadAll() => LoadAll(null);

    public Job<List<Asset>> LoadAllLater() => Job<List<Asset>>.Start(LoadAll);

    /// <summary>Lets go of all it holds. After that it gives out nothing more.</summary>
    public void Unload()
    {
        lock (gate)
        {
            loaded.Remove(this);
            files.Clear();
            assets.Clear();
        }
    }

    static Bundle? Read(string file, Job<Bundle>? job)
    {
        if (Files.Read(file) is not { } bytes)
            return null;
        try
        {
            var bundle = new Bundle(Path.GetFileName(file));
            using var zip = new ZipArchive(new MemoryStream(bytes));
            foreach (var entry in zip.Entries)
            {
                using var content = new MemoryStream();
                using var stream = entry.Open();
                stream.CopyTo(content);
                bundle.files[entry.FullName] = content.ToArray();
                job?.Progress = (float)bundle.files.Count / zip.Entries.Count;
            }

            lock (gate)
                loaded.Add(bundle);
            return bundle;
        }
        catch (InvalidDataException)
        {
            Log.Warning($"{file} is no bundle");
            return null;
        }
    }

    List<Asset> LoadAll(Job<List<Asset>>? job)
    {
        string[] paths;
        lock (gate)
            paths = [.. files.Keys];
        var all = new List<Asset>();
        for (var i = 0; i < paths.Length; i++)
        {
            // One at a time, so that the game never waits for a whole bundle.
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
            return assets[path] = AssetFile.Read(path, files[path]);
        try
        {
            var json = SettingsText.Parse(files[path]);
            var settings = SettingsText.Make(json);
            settings.Name = Path.GetFileNameWithoutExtension(path);
            // Two may refer to each other: the second one must find the first before it is complete.
            assets[path] = settings;
            SettingsText.Fill(settings, json, FindReferred);
            return settings;
        }
        catch (JsonException e)
        {
            Log.Warning($"{Name}/{path}: {e.Message}");
            return assets[path] = null;
        }
    }

    Asset? FindReferred(Type kind, string name) =>
        Load(kind, name) ?? loaded.Select(b => b.Load(kind, name)).FirstOrDefault(a => a is not null) ?? Assets.Find(kind, name);

    static bool IsMeant(string file, string path)
    {
        file = Path.ChangeExtension(file, null);
        return Same(file, path) || Same(file, Path.ChangeExtension(path, null)) || Same(Path.GetFileName(file), path);

        static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);
    }
}

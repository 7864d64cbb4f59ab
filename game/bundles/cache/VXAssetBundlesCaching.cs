using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>
/// The disk cache: a folder per category, with a record file next to each bundle. File errors are reported as results, never thrown.
/// </summary>
static class VXAssetBundlesCaching
{
    public const string ManifestExtension = ".manifest";
    public const string TemporaryManifestExtension = ".manifest_tmp";
    const string CacheExtension = ".cache";
    const int EvictionMarginKilobytes = 1000;

    /// <summary>By the path of the bundle file.</summary>
    static readonly Dictionary<string, CacheData> cacheDataByPath = [];
    static bool cacheUsed;

    static VXAssetBundlesCaching() => Statics.OnReset(() =>
    {
        cacheDataByPath.Clear();
        cacheUsed = false;
    });

    static ulong Now => (ulong)Math.Max(0, (WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds);

    public static string GetRootFolderPath() => Path.Combine(Files.Data, VXAssetBundlesConfigurationData.RootFolderName);

    /// <summary>Names come from downloads, so the path is empty for one that would lead out of the cache.</summary>
    public static string GetBundlePath(FileData file, string suffix = "") =>
        SafePath.IsSafe(file.Category) && SafePath.IsSafe(file.BundleName)
            ? Path.GetFullPath(Path.Combine(GetRootFolderPath(), file.Category, file.BundleName + suffix))
            : "";

    public static bool BundleExists(FileData file) => File.Exists(GetBundlePath(file));

    /// <summary>
    /// Reads the records of a category. If a record or text manifest is damaged, the result is false and that bundle is deleted, so that
    /// the next scan succeeds.
    /// </summary>
    public static bool Initialize(string category)
    {
        if (SafePath.Join(GetRootFolderPath(), category) is not { } folder || !Files.CreateFolder(folder) || Files.List(folder) is not { } files)
            return false;

        List<string> damaged = [];
        var recorded = BundlesWith(CacheExtension);
        foreach (var bundle in BundlesWith(ManifestExtension).Except(recorded).ToList())
            if (GenerateCacheFile(bundle))
                recorded.Add(bundle);
            else
            {
                Log.Error("[AssetBundleCaching] <color=red>Initialization failed.</color>\n");
                damaged.Add(bundle);
            }

        damaged.AddRange(recorded.Where(bundle => ReadRecord(bundle) is null));
        foreach (var bundle in damaged)
            DeleteAssetBundle(bundle);
        if (damaged.Count > 0)
            return false;

        foreach (var bundle in BundlesWith(TemporaryManifestExtension))
            if (!Files.Delete(bundle + TemporaryManifestExtension))
                Log.Error("Sharing violation!!!!");
        return true;

        List<string> BundlesWith(string extension) =>
            [.. files.Where(file => file.EndsWith(extension, StringComparison.Ordinal)).Select(file => file[..^extension.Length])];
    }

    /// <summary>Replaces a downloaded bundle's text manifest by its record file.</summary>
    public static bool GenerateCacheFileFromManifest(FileData file) => GenerateCacheFile(Use(file));

    /// <summary>Reads a record file into memory. Null if it is missing or invalid.</summary>
    public static string? LoadLocalHashFromCacheFile(FileData file) => ReadRecord(Use(file))?.Hashcode;

    /// <summary>The hash of a record that is already in memory.</summary>
    public static string? GetLocalHashInRam(FileData file) => cacheDataByPath.GetValueOrDefault(Use(file))?.Hashcode;

    /// <summary>Marks a bundle as used now. The time reaches the disk in <see cref="OnLostFocus"/>.</summary>
    public static void UpdateUnixTimeStamp(FileData file)
    {
        var path = GetBundlePath(file);
        if (cacheDataByPath.TryGetValue(path, out var record))
            cacheDataByPath[path] = record with { UnixTimestamp = Now };
    }

    public static void OnLostFocus()
    {
        foreach (var (bundle, record) in cacheDataByPath)
        {
            if (CacheData.Read(bundle + CacheExtension) is not { } stored || stored == record)
                continue;
            cacheUsed = true;
            if (!(stored with { UnixTimestamp = record.UnixTimestamp }).Write(bundle + CacheExtension))
                return;
        }
    }

    public static bool Clear(FileData file) => DeleteAssetBundle(Use(file));

    /// <summary>Deletes the least recently used bundles, of any category, until there is room.</summary>
    public static bool CleanUpEnoughDiskSpace(long neededBytes)
    {
        cacheUsed = true;
        foreach (var (bundle, _) in cacheDataByPath.OrderBy(entry => entry.Value.UnixTimestamp).ToList())
        {
            if (!DeleteAssetBundle(bundle))
                return false;
            if (VXAssetBundlesDiskUtils.HaveEnoughFreeDiskSpace(neededBytes, EvictionMarginKilobytes))
                return true;
        }

        return false;
    }

    public static bool ClearCache()
    {
        if (cacheUsed)
            return false;
        cacheUsed = true;
        return Files.DeleteFolder(GetRootFolderPath());
    }

    static string Use(FileData file)
    {
        cacheUsed = true;
        return GetBundlePath(file);
    }

    static bool GenerateCacheFile(string bundle)
    {
        if (bundle.Length == 0 || VXAssetBundlesManifestUtils.GetBundleHashFromManifestPath(bundle + ManifestExtension) is not { } hash
            || !BundleHash.IsValid(hash) || !new CacheData(hash, Now).Write(bundle + CacheExtension))
            return false;
        Files.Delete(bundle + ManifestExtension);
        return true;
    }

    static CacheData? ReadRecord(string bundle)
    {
        if (bundle.Length == 0 || CacheData.Read(bundle + CacheExtension) is not { } record)
            return null;
        // A rescan must not lose a time of use that has not been written yet.
        if (cacheDataByPath.TryGetValue(bundle, out var known) && known.Hashcode == record.Hashcode && known.UnixTimestamp > record.UnixTimestamp)
            return known;
        return cacheDataByPath[bundle] = record;
    }

    static bool DeleteAssetBundle(string bundle)
    {
        if (bundle.Length == 0 || !Files.Delete(bundle) || !Files.Delete(bundle + ManifestExtension) || !Files.Delete(bundle + CacheExtension))
            return false;
        cacheDataByPath.Remove(bundle);
        return true;
    }
}

using Gridora.Bundles;
using Gridora.Engine;

namespace Gridora.SeasonPass;

/// <summary>Loads the art of all configured seasons, and keeps it by package name.</summary>
public sealed class GR_SeasonBundleDataHolder : IBundleRequestor
{
    readonly Dictionary<string, GR_SeasonBundleData> seasonBundleDataByPackageName = [];

    /// <summary>Declared and not loaded yet.</summary>
    readonly List<string> declaredBundles = [];

    public event Action<IReadOnlyList<string>>? OnAllBundlesDeclared;

    /// <summary>Raised again for every later load.</summary>
    public event Action? OnAllBundlesLoaded;

    /// <summary>Raised with the package name when a season's art has been stored.</summary>
    public event Action<string>? OnBundleLoaded;

    /// <summary>Returns the art if it is loaded; otherwise asks for it and returns null.</summary>
    public GR_SeasonBundleData? GetSeasonData(string packageName)
    {
        if (seasonBundleDataByPackageName.TryGetValue(packageName, out var art))
            return art;
        LoadBundle(packageName);
        return null;
    }

    public void DeclareBundles(IEnumerable<GR_SeasonConfigData> seasons)
    {
        foreach (var package in seasons.Select(season => season.Package).Where(name => name.Length > 0).Except(declaredBundles).ToList())
        {
            SeasonDownloadManager.Get()?.DeclareBundle(package, managed: true);
            // A requestor is not notified twice, so waiting for art that is already here would never end.
            if (!seasonBundleDataByPackageName.ContainsKey(package))
                declaredBundles.Add(package);
        }

        OnAllBundlesDeclared?.Invoke(declaredBundles);
        foreach (var package in declaredBundles.ToArray())
            LoadBundle(package);
        if (declaredBundles.Count == 0)
            OnAllBundlesLoaded?.Invoke();
    }

    public void LoadBundle(string packageName)
    {
        SeasonDownloadManager.Get()?.SetBundleAsDownloadable(packageName, true);
        SeasonDownloadManager.Get()?.RequestLoadBundle(packageName, this);
    }

    public void UnloadBundle(string packageName) => SeasonDownloadManager.Get()?.RequestUnloadBundle(packageName, this);

    /// <summary>Stops waiting. Art that arrives later is still stored.</summary>
    public void IgnoreBundlesAndProceed()
    {
        declaredBundles.Clear();
        OnAllBundlesLoaded?.Invoke();
    }

    public void OnRequestedBundleLoaded(string bundleName, AssetBundleLoadedData loadedData)
    {
        if (loadedData is not ContentBundleLoadedData content)
        {
            Log.Error("Loaded Data can't be casted as ContentBundleLoadedData");
            return;
        }

        foreach (var art in content.AllAssets.OfType<GR_SeasonBundleData>())
        {
            seasonBundleDataByPackageName[bundleName] = art;
            OnBundleLoaded?.Invoke(bundleName);
        }

        declaredBundles.Remove(bundleName);
        if (declaredBundles.Count == 0)
            OnAllBundlesLoaded?.Invoke();
    }

    /// <summary>The season manager's time limit ends the wait.</summary>
    public void OnRequestedBundleLoadingFailed(string bundleName) { }
}

using System.Diagnostics.CodeAnalysis;
using Gridora.Bundles;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Rewards;

/// <summary>Loads the calendar's art: bundles of sprites that are named by product id.</summary>
public sealed class DailyRewardsDownloadManager : SingleBundlesDownloadManager<DailyRewardsDownloadManager>, IBundleRequestor
{
    /// <summary>Also by bundle, because small and large amounts of one product have different pictures.</summary>
    readonly Dictionary<(string Bundle, string ProductId), Sprite> cachedSpritesDict = [];

    /// <summary>Raised once for each asset of a loaded bundle.</summary>
    public event Action? OnAssetLoadedInRam;

    /// <summary>Loads all bundles that the calendar's sheet names.</summary>
    public void OnConfigDataParsed()
    {
        var rows = Managers.Get<GR_DailyRewardsManager>()?.Manager.ConfigDataDict.Values.SelectMany(set => set) ?? [];
        foreach (var name in rows.SelectMany(row => row.BundleNames).Distinct())
            LoadBundle(name, loadInRam: true);
    }

    public void LoadBundle(string bundleName, bool loadInRam)
    {
        DeclareBundle(bundleName, managed: true);
        SetBundleAsDownloadable(bundleName, true);
        if (loadInRam)
            RequestLoadBundle(bundleName, this);
    }

    public bool GetSprite(string bundleName, string productId, [NotNullWhen(true)] out Sprite? sprite) =>
        cachedSpritesDict.TryGetValue((bundleName, productId), out sprite);

    public void OnRequestedBundleLoaded(string bundleName, AssetBundleLoadedData loadedData)
    {
        foreach (var asset in (loadedData as ContentBundleLoadedData)?.AllAssets ?? [])
        {
            if (asset is Sprite sprite)
                cachedSpritesDict[(bundleName, sprite.Name)] = sprite;
            OnAssetLoadedInRam?.Invoke();
        }
    }

    public void OnRequestedBundleLoadingFailed(string bundleName) { }
}

namespace Gridora.Bundles;

/// <summary>Keeps a bundle in memory from its load request until its unload request.</summary>
public interface IBundleRequestor
{
    void OnRequestedBundleLoaded(string bundleName, AssetBundleLoadedData loadedData);

    void OnRequestedBundleLoadingFailed(string bundleName);
}

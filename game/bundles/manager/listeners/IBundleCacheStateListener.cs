namespace Gridora.Bundles;

/// <summary>Follows the disk cache. A download counts as failed only when it is given up.</summary>
public interface IBundleCacheStateListener
{
    void OnBundleDownloaded(string bundleName);

    void OnBundleDownloadFailed(string bundleName);

    void OnBundleCleared(string bundleName);

    void OnBundleClearFailed(string bundleName);
}

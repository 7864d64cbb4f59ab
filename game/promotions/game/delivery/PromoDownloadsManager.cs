using System.Collections;
using Gridora.Bundles;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Downloads and loads the bundles of the promotions category by name.</summary>
public sealed class PromoDownloadsManager : BundlesDownloadManager, IBundleRequestor
{
    static PromoDownloadsManager? instance;

    readonly Dictionary<string, Action<Bundle?>> callbacksByBundleId = [];
    bool isManagerInitialized;

    static PromoDownloadsManager() => Statics.OnReset(() => instance = null);

    public static PromoDownloadsManager? Get() => instance.Alive() ? instance : null;

    /// <summary>The callback runs once, immediately for a bundle in memory. It receives null if the bundle fails to load.</summary>
    public void RequestDownload(string bundleId, Action<Bundle?> callback)
    {
        callbacksByBundleId[bundleId] = callbacksByBundleId.GetValueOrDefault(bundleId) + callback;
        if (isManagerInitialized)
            Load(bundleId);
    }

    public void RequestUnload(string bundleId, Action<bool>? callback = null)
    {
        RequestUnloadBundle(bundleId, this);
        if (callback is not null)
            StartRoutine(WaitForUnload(bundleId, callback));
    }

    /// <summary>Also drops the waiting requests, whose callbacks belong to the session that is ending.</summary>
    public void UnloadAllBundles()
    {
        callbacksByBundleId.Clear();
        if (isManagerInitialized)
            RequestUnloadAllBundles(this);
    }

    public void OnRequestedBundleLoaded(string bundleName, AssetBundleLoadedData loadedData) =>
        Complete(bundleName, (loadedData as UnmanagedBundleLoadedData)?.AssetBundleReference);

    public void OnRequestedBundleLoadingFailed(string bundleName) => Complete(bundleName, null);

    protected internal override void OnManifestInitializationCompleted()
    {
        base.OnManifestInitializationCompleted();
        isManagerInitialized = true;
        foreach (var bundleId in callbacksByBundleId.Keys.ToArray())
            Load(bundleId);
    }

    protected internal override void OnNewBundleDownloadFailed(string bundleName)
    {
        base.OnNewBundleDownloadFailed(bundleName);
        Complete(bundleName, null);
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnStarted() => InitializeManifest();

    void Load(string bundleId)
    {
        if (!SafePath.IsSafe(bundleId))
        {
            Complete(bundleId, null);
            return;
        }

        DeclareBundle(bundleId, managed: false);
        SetBundleAsDownloadable(bundleId, true);
        // Also for a bundle in memory: it may have been released, and would then be unloaded while in use.
        RequestLoadBundle(bundleId, this);
        if (GetUnmanagedBundleReference(bundleId) is { IsLoaded: true } bundle)
            Complete(bundleId, bundle);
    }

    void Complete(string bundleId, Bundle? bundle)
    {
        if (!callbacksByBundleId.Remove(bundleId, out var callbacks))
            return;
        if (bundle is null)
            Log.Warning($"The promotion bundle {bundleId} can't be loaded");
        Guarded.Raise(callbacks, bundle);
    }

    IEnumerator WaitForUnload(string bundleId, Action<bool> callback)
    {
        yield return Wait.Until(() => GetUnloadProgress(bundleId) >= 1);
        callback(true);
    }
}

/*
 * Takes the operator's reports and turns them into bundle states, error points and notifications.
 * A report has to match the operational candidate before Finish clears Ongoing, which lets a later
 * tick of Work start something. Failures add points, and enough of them make a bundle compromised,
 * which takes it out of the election for downloads or loads. When the outcome of a load is
 * announced, the manager hears first, then the requestors, then the listeners whose interface
 * fits.
 */
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Bundles;

sealed partial class VXAssetBundlesWorker
{
    public void OnOperatorDownloadCompleted(string bundleName)
    {
        if (Finish(bundleName, "Download completed") is not { } state)
            return;
        state.StoringState = StoringState.InCache;
        state.ClearStoringErrors();
        // Ends the refresh begun by failed loads; left set, it would have the new file deleted
        // again.
        state.Usage.ReDownloadRequired = false;
        manager.OnNewBundleDownloadSucceeded(bundleName);
        ListenersOf<IBundleCacheStateListener>().ForEach(listener => listener.OnBundleDownloaded(bundleName));
    }

    public void OnOperatorDownloadFailed(string bundleName, ErrorReason reason)
    {
        if (Finish(bundleName, "Download failed") is not { } state)
            return;
        var elected = Current!.ElectedCandidate;
        state.StoringState = StoringState.NotPresent;
        // Being offline costs 40 points, so from zero the third such failure reaches 120 and
        // compromises the bundle, while the first already slows its retries. An abort costs
        // nothing.
        state.StoringErrors.Add(reason switch
        {
            ErrorReason.InternalError or ErrorReason.InsufficientSpace => CumulativeErrors.BigErrorPoints,
            ErrorReason.IsOffline => CumulativeErrors.MediumErrorPoints,
            ErrorReason.Aborted => 0,
            _ => CumulativeErrors.SmallErrorPoints,
        });
        // Retries are paced by the errors of the elected bundle, so a failing dependency must cost
        // it points too.
        if (elected != state)
            elected.StoringErrors.Add(CumulativeErrors.SmallErrorPoints);
        if (!state.StoringErrors.IsCompromised)
            return;
        GiveUpDownload(state);
        if (elected == state)
            return;
        // The elected bundle cannot be completed without this dependency, so it is given up in the
        // same step instead of being elected again.
        elected.StoringErrors.Compromise();
        GiveUpDownload(elected);
    }

    public void OnOperatorDownloadAborted(string bundleName)
    {
        if (Finish(bundleName, "Abort download failed") is not { } state)
            return;
        // Descend propagated cache usage before the download started; without this withdrawal,
        // dependencies would stay wanted for a download that was called off.
        state.RemoveCacheUsageFromDependencies();
        Current!.ElectedCandidate.RemoveCacheUsageFromDependencies();
        state.StoringState = StoringState.NotPresent;
    }

    public void OnOperatorLoadAssetBundleCompleted(string bundleName, AssetBundleLoadedData loadedData)
    {
        if (Finish(bundleName, "Load completed") is not { } state)
            return;
        state.ClearLoadingErrors();
        state.LoadedData = loadedData;
        NotifyLoaded(state);
    }

    public void OnOperatorLoadAssetBundleFailed(string bundleName)
    {
        if (Finish(bundleName, "Load failed") is not { } state)
            return;
        // A bundle that was being loaded again, say as managed, still has its earlier LoadedData
        // and so counts as in memory.
        state.LoadingState = state.LoadedData is null ? LoadingState.NotLoaded : LoadingState.InRam;
        var refreshDidNotHelp = state.CacheRefreshErrors.HasConsecutiveErrors;
        // Failures first cost one point each, and from three points on the file is refreshed. Once
        // CacheRefreshErrors holds three points as well, a failure costs 40: from 5 points the
        // next ones give 45, 85 and 125, which compromises the bundle.
        state.LoadingErrors.Add(refreshDidNotHelp ? CumulativeErrors.MediumErrorPoints : CumulativeErrors.SmallErrorPoints);
        if (state.LoadingErrors.IsCompromised)
            NotifyLoadFailed(state);
        else if (state.LoadingErrors.HasConsecutiveErrors && !refreshDidNotHelp)
        {
            // The cached file is probably damaged.
            state.Usage.ReDownloadRequired = true;
            state.Usage.AddPriorityModifier(Current!.ElectedCandidate.Priority);
            state.CacheRefreshErrors.Add(CumulativeErrors.SmallErrorPoints);
            // Work takes this up first: the file is deleted, which leaves the bundle absent with
            // ReDownloadRequired set, and so a candidate for download.
            refreshCacheBundle = state;
        }
    }

    public void OnOperatorLoadAssetBundleAborted(string bundleName) => Finish(bundleName, "Abort load failed")?.RegisterUnloaded();

    /// <summary>A manifest set-up also unloads bundles, the changed ones, without the worker having asked for it.</summary>
    public void OnOperatorUnloadAssetBundleCompleted(string bundleName)
    {
        var state = ManifestReady || IsOperatingOn(bundleName) ? Finish(bundleName, "Unload completed") : Find(bundleName);
        state?.RegisterUnloaded();
    }

    public void OnOperatorUnloadAssetBundleFailed(string bundleName)
    {
        if (IsOperatingOn(bundleName))
            Finish().LoadingState = LoadingState.InRam;
    }

    public void OnOperatorUnloadAssetBundleAborted(string bundleName)
    {
        // Goes through NotifyLoaded because the release was already announced, so the users must
        // hear that the contents are usable again.
        if (IsOperatingOn(bundleName))
            NotifyLoaded(Finish());
    }

    public void OnOperatorClearAssetBundleCompleted(string bundleName)
    {
        if (Finish(bundleName, "Clear bundle completed") is not { } state)
            return;
        state.StoringState = StoringState.NotPresent;
        state.RemoveCacheUsageFromDependencies();
        ListenersOf<IBundleCacheStateListener>().ForEach(listener => listener.OnBundleCleared(bundleName));
    }

    public void OnOperatorClearAssetBundleFailed(string bundleName)
    {
        if (Finish(bundleName, "Clear bundle failed") is not { } state)
            return;
        state.StoringState = StoringState.InCache;
        ListenersOf<IBundleCacheStateListener>().ForEach(listener => listener.OnBundleClearFailed(bundleName));
    }

    bool IsOperatingOn(string bundleName) => Current is { Ongoing: true } && Current.OperationalCandidate.BundleName == bundleName;

    /// <summary>Ends the running operation and returns its bundle; null if the report is about another bundle.</summary>
    AssetBundleState? Finish(string bundleName, string report)
    {
        if (IsOperatingOn(bundleName))
            return Finish();
        Log.Error($"{manager.IdentifierName}: {report} for {definition!.Category} -> {bundleName} - no match between operator's work and "
            + "worker \"operationalCandidate\", please contact library owners...");
        return null;
    }

    AssetBundleState Finish()
    {
        // Current itself stays, since callers still read its ElectedCandidate and Work its
        // Operation.
        Current!.Ongoing = false;
        return Current.OperationalCandidate;
    }

    void GiveUpDownload(AssetBundleState state)
    {
        manager.OnNewBundleDownloadFailed(state.BundleName);
        ListenersOf<IBundleCacheStateListener>().ForEach(listener => listener.OnBundleDownloadFailed(state.BundleName));
        // Loading is marked as hopeless too, so that Descend does not leave dependants waiting for
        // this bundle.
        state.LoadingErrors.Compromise();
        state.LoadingCompromizedBecauseOfStoring = true;
        if (state.Usage.ShouldBeInRam && !state.InRam)
            NotifyLoadFailed(state);
    }

    void NotifyLoaded(AssetBundleState state)
    {
        state.LoadingState = LoadingState.InRam;
        // Without data there is nothing to hand out. The bundle remains a candidate for Load while
        // it is wanted, and that load announces it.
        if (state.LoadedData is not { } loaded)
            return;
        var name = state.BundleName;
        manager.OnBundleLoadInRamSucceeded(name);
        // A copy, since a requestor may remove itself while it is being told.
        foreach (var requestor in state.Usage.Requestors.ToArray())
            requestor.OnRequestedBundleLoaded(name, loaded);
        switch (loaded)
        {
            case ContentBundleLoadedData content:
                ListenersOf<ILoadManagedContentBundleListener>().ForEach(listener => listener.OnManagedContentBundleLoaded(name, content.AllAssets));
                break;
            case SceneBundleLoadedData scenes:
                ListenersOf<ILoadSceneBundleListener>().ForEach(listener => listener.OnSceneBundleLoaded(name, scenes.SceneNames));
                break;
            case UnmanagedBundleLoadedData unmanaged:
                ListenersOf<ILoadUnmanagedBundleListener>().ForEach(listener => listener.OnUnmanagedBundleLoaded(name, unmanaged.AssetBundleReference));
                break;
        }
    }

    void NotifyLoadFailed(AssetBundleState state)
    {
        manager.OnBundleLoadInRamFailed(state.BundleName);
        foreach (var requestor in state.Usage.Requestors.ToArray())
            requestor.OnRequestedBundleLoadingFailed(state.BundleName);
        ListenersOf<ILoadBundleErrorListener>().ForEach(listener => listener.OnBundleLoadingError(state.BundleName));
    }
}

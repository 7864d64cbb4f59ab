/*
 * Turns the game's wishes into usage flags, requestors and aborts on the bundle states, which the
 * worker acts on during the manager's updates. The download, load and unload requests go through
 * Change, which skips unknown names and wakes the worker for each known one. Permission to
 * download, loading by default and loading for a requestor are separate wishes: a load request
 * does not itself allow the download. The waiting routine combines them and uses a requestor of
 * its own to learn when all bundles have been reported.
 */
using System.Collections;

namespace Gridora.Bundles;

public partial class VXAssetBundlesManager
{
    /// <summary>Allowing a download also retries one that was given up. Forbidding it aborts a running one.</summary>
    public void SetBundleAsDownloadable(string bundleName, bool downloadable) => SetBundlesAsDownloadable([bundleName], downloadable);

    public void SetBundlesAsDownloadable(IEnumerable<string> bundleNames, bool downloadable) => Change(bundleNames, state =>
    {
        // Errors are cleared for the dependencies too, since a bundle counts as cached only
        // together with them. The flag below is set on the named bundle alone.
        if (downloadable)
            foreach (var needed in state.WithAllDependencies)
                needed.ClearStoringErrors();
        else
            myWorker.Abort(LowLevelOperationType.BundleDownload, state);
        state.Usage.SetShouldBeDownloaded(downloadable);
    });

    public void SetAllBundlesAsDownloadable(bool downloadable) => SetBundlesAsDownloadable(GetDeclaredBundles(), downloadable);

    /// <summary>Aborts the running download, if any. It starts again if the bundle is still wanted.</summary>
    public void ResetCurrentDownload()
    {
        // The download permission is left as it is, which is why a wanted bundle starts again.
        if (myWorker.Current is { Ongoing: true, Operation: Operation.Download } current)
            myWorker.Abort(LowLevelOperationType.BundleDownload, current.OperationalCandidate);
    }

    /// <summary>Has a bundle deleted from the disk cache, as soon as no cached bundle depends on it.</summary>
    public void RequestClearBundle(string bundleName, bool clearAllDependentBundle) => RequestClearBundles([bundleName], clearAllDependentBundle);

    public void RequestClearBundles(IEnumerable<string> bundleNames, bool clearAllDependentBundle = false)
    {
        var states = StatesOf(bundleNames);
        // The list grows while the loop walks it, so dependents are followed to any depth: if B
        // depends on A and C on B, clearing A appends B, and B's turn appends C. Except leaves out
        // states that are already listed, so the loop ends even if the entries form a circle.
        for (var i = 0; clearAllDependentBundle && i < states.Count; i++)
            states.AddRange([.. states[i].Usage.CacheDependentBundles.Except(states)]);
        foreach (var state in states)
        {
            state.Usage.SetShouldBeDeleted(true);
            // A download still running would bring the file back, so it is stopped along with the
            // request.
            myWorker.Abort(LowLevelOperationType.BundleDownload, state);
            // This method does not go through Change and has to wake the worker itself.
            ForceToWork();
        }
    }

    public void RequestClearAllBundles() => RequestClearBundles(GetDeclaredBundles());

    /// <summary>Keeps a bundle in memory without a requestor, or stops doing so. It overrides the manager's automatic load.</summary>
    public void SetLoadBundleByDefault(string bundleName, bool shouldBeLoaded) => SetLoadBundlesByDefault([bundleName], shouldBeLoaded);

    public void SetLoadBundlesByDefault(IEnumerable<string> bundleNames, bool shouldBeLoaded) => Change(bundleNames, state =>
    {
        // Set before the evaluation below, so that it sees the new wish.
        state.Usage.SetShouldBeInRamByDefault(shouldBeLoaded);
        if (shouldBeLoaded)
            ClearLoadingErrors(state);
        else
            myWorker.EvaluateUnloadState(state, clearPropagatedDependenciesIfNeeded: true);
    });

    public void SetLoadAllBundlesByDefault(bool shouldBeLoaded) => SetLoadBundlesByDefault(GetDeclaredBundles(), shouldBeLoaded);

    /// <summary>A new requestor of a bundle that is already in memory is notified before this returns.</summary>
    public void RequestLoadBundle(string bundleName, IBundleRequestor requestor) => RequestLoadBundles([bundleName], requestor);

    public void RequestLoadBundles(IEnumerable<string> bundleNames, IBundleRequestor requestor) => Change(bundleNames, state =>
    {
        // Done before the requestor is checked, so a repeated request also retries a load that was
        // given up.
        ClearLoadingErrors(state);
        // Ends the change for this bundle only; the other names are still handled.
        if (!state.Usage.AddRequestor(requestor))
            return;
        // A bundle that is being unloaded is not reported as loaded from here, even if it is still
        // in memory. Its unload is aborted instead.
        if (state.LoadingState == LoadingState.Unloading)
            myWorker.Abort(LowLevelOperationType.BundleUnload, state);
        else if (state is { InRam: true, LoadedData: { } loaded })
            requestor.OnRequestedBundleLoaded(state.BundleName, loaded);
    });

    public void RequestLoadAllBundles(IBundleRequestor requestor) => RequestLoadBundles(GetDeclaredBundles(), requestor);

    public void RequestUnloadBundle(string bundleName, IBundleRequestor requestor) => RequestUnloadBundles([bundleName], requestor);

    public void RequestUnloadBundles(IEnumerable<string> bundleNames, IBundleRequestor requestor) => Change(bundleNames, state =>
    {
        // Must come before the evaluation, which would otherwise still find this requestor.
        state.Usage.RemoveRequestor(requestor);
        myWorker.EvaluateUnloadState(state, clearPropagatedDependenciesIfNeeded: true);
    });

    public void RequestUnloadAllBundles(IBundleRequestor requestor) => RequestUnloadBundles(GetDeclaredBundles(), requestor);

    /// <summary>Withdraws the requests of all requestors.</summary>
    public void RequestForcedUnloadBundle(string bundleName) => RequestForcedUnloadBundles(bundleName);

    public void RequestForcedUnloadBundles(params IEnumerable<string> bundleNames) => Change(bundleNames, state =>
    {
        // The default is withdrawn along with the requestors, because it can keep a bundle in
        // memory without any of them.
        state.Usage.SetShouldBeInRamByDefault(false);
        state.Usage.ClearRequestors();
        myWorker.EvaluateUnloadState(state, clearPropagatedDependenciesIfNeeded: true);
    });

    public void RequestForcedUnloadAllBundles() => RequestForcedUnloadBundles(GetDeclaredBundles());

    /// <summary>Under <see cref="UnloadingCriteria.OnDemand"/>, released bundles are freed only while this is on.</summary>
    public void EnableOnDemandUnloads(bool value)
    {
        (myWorker.OnDemandUnloadEnabled, myWorker.OnDemandUnloadDisableWhenFinished) = (value, false);
        // Switching off leaves a pending wake-up alone, since |= cannot lower the flag.
        myWorker.HasSomethingToDo |= value;
    }

    /// <summary>Switches on-demand unloading on until the manager runs out of work.</summary>
    public void EnableUnloadsOnDemandOnce()
    {
        // Has to come first, because it resets the flag that the next line sets.
        EnableOnDemandUnloads(true);
        myWorker.OnDemandUnloadDisableWhenFinished = true;
    }

    public IEnumerator RequestAndWaitForLoadBundle(string bundleName, IBundleRequestor requestor, bool canTriggerDownloadIfNeeded) =>
        RequestAndWaitForLoadBundles([bundleName], requestor, canTriggerDownloadIfNeeded);

    /// <summary>A routine that ends when each of the declared bundles has been loaded or given up.</summary>
    public IEnumerator RequestAndWaitForLoadBundles(IEnumerable<string> bundleNames, IBundleRequestor requestor, bool canTriggerDownloadIfNeeded)
    {
        // Nothing is requested until the routine is first advanced. Unknown names are dropped
        // because they would never be reported, and the waiter would never be done.
        var names = bundleNames.Where(BundleExists).ToList();
        var waiter = new CallbackRequestor([.. names]);
        if (canTriggerDownloadIfNeeded)
            SetBundlesAsDownloadable(names, true);
        RequestLoadBundles(names, requestor);
        // Bundles already in memory are reported to the new waiter within this call, so the loop
        // below may end without waiting a single frame.
        RequestLoadBundles(names, waiter);
        while (!waiter.IsDone)
            yield return null;
        // Withdraws only the waiter. The caller's requestor keeps the bundles in memory until it
        // requests the unload.
        RequestUnloadBundles(names, waiter);
    }

    static void ClearLoadingErrors(AssetBundleState state)
    {
        // A bundle counts as loaded only together with its dependencies, so their errors have to
        // go too.
        foreach (var needed in state.WithAllDependencies)
            needed.ClearLoadingErrors();
    }

    void Change(IEnumerable<string> bundleNames, Action<AssetBundleState> change)
    {
        // StatesOf builds the whole list before the first change, so callbacks that declare
        // bundles do not disturb the loop. If no name is known, the worker is not woken.
        foreach (var state in StatesOf(bundleNames))
        {
            ForceToWork();
            change(state);
        }
    }

    /// <summary>
    /// Starts with the wanted names and strikes out each one that is reported. Failures count as
    /// well, so IsDone does not mean success. An empty set is done at once, and a repeated report
    /// changes nothing.
    /// </summary>
    sealed class CallbackRequestor(HashSet<string> requestedBundles) : IBundleRequestor
    {
        public bool IsDone => requestedBundles.Count == 0;

        public void OnRequestedBundleLoaded(string bundleName, AssetBundleLoadedData loadedData) => requestedBundles.Remove(bundleName);

        public void OnRequestedBundleLoadingFailed(string bundleName) => requestedBundles.Remove(bundleName);
    }
}

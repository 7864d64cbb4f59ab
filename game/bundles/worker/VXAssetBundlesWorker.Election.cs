/*
 * Chooses and starts the next operation. Work goes through the kinds of operation in a fixed
 * order; for each, ComputeElectedCandidate picks the best bundle, Descend walks down to the
 * dependency that must go first, and Start carries out the step on that one. The elected bundle is
 * thus the goal and the operational one the step towards it, and the two may differ over several
 * ticks. Nothing new starts while Current is ongoing, and the worker goes idle only when no kind
 * that it may run has a candidate left.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

sealed partial class VXAssetBundlesWorker
{
    /// <summary>The seconds between two attempts on bundles with consecutive errors.</summary>
    const float RetryGap = 2;

    static readonly Operation[] standardOrder =
        [Operation.ResolvePendingUnload, Operation.Unload, Operation.Load, Operation.Delete, Operation.Download];

    /// <summary>Follows an unload, so that a long series of unloads does not hold back a load.</summary>
    static readonly Operation[] loadFirstOrder =
        [Operation.Load, Operation.Delete, Operation.Download, Operation.Unload, Operation.ResolvePendingUnload];

    /// <summary>A bundle whose cached file does not load, and is deleted before anything else is done.</summary>
    AssetBundleState? refreshCacheBundle;
    /// <summary>
    /// One clock for all failing bundles, downloads and loads together, so only one of them is
    /// tried per gap.
    /// </summary>
    float lastOperationWithErrorsDoneAt;

    enum CandidateEvaluationResult
    {
        Found,

        /// <summary>There is a candidate, but its retry is not due yet.</summary>
        FoundWithErrors,
        NotFound,

        /// <summary>All candidates are blocked by a dependency.</summary>
        Excluded,
    }

    public bool OnDemandUnloadEnabled { get; set; }

    public bool OnDemandUnloadDisableWhenFinished { get; set; }

    /// <summary>In step mode, allows one tick.</summary>
    public bool DebugWorkThisFrame { get; set; }

    /// <summary>
    /// The shift and the division together divide by 1,048,576, so 536,870,912 in use compares as
    /// 512. While the result is false, released bundles stay in memory and do not count as
    /// remaining work.
    /// </summary>
    bool ShouldResolvePendingUnload => ramHandlingCriteria.UnloadingCriteria switch
    {
        UnloadingCriteria.Always => true,
        UnloadingCriteria.IfExceedMemoryBudget => (Device.MemoryInUse >> 10) / 1024f > ramHandlingCriteria.MemoryBudget,
        UnloadingCriteria.OnDemand => OnDemandUnloadEnabled,
        _ => false,
    };

    /// <summary>One tick: starts at most one operation.</summary>
    public void Work()
    {
        if (!Initialized || !HasSomethingToDo || Current is { Ongoing: true } || !ManifestReady || !(manager.debugAutoWork || DebugWorkThisFrame))
            return;
        DebugWorkThisFrame = false;
        if (refreshCacheBundle is { } damaged)
        {
            // Forgotten before the check, so that a bundle no longer due for deletion costs one
            // tick and does not block the later ones.
            refreshCacheBundle = null;
            if (damaged.Usage.ShouldBeDeleted)
                Start(Operation.Delete, damaged, damaged);
            return;
        }

        var workRemains = false;
        foreach (var operation in Current?.Operation == Operation.ResolvePendingUnload ? loadFirstOrder : standardOrder)
        {
            if (operation == Operation.ResolvePendingUnload && !ShouldResolvePendingUnload)
                continue;
            var result = EvaluateNextOperation(operation);
            if (result == CandidateEvaluationResult.Found)
                return;
            // A candidate that waits for its retry or for a dependency keeps the worker awake, and
            // the kinds further down still get their turn.
            workRemains |= result != CandidateEvaluationResult.NotFound;
        }

        if (workRemains)
            return;
        // Cleared before the manager is told, so that a request made from that callback sets it
        // again and is not lost.
        HasSomethingToDo = false;
        manager.OnCurrentWorkDone();
        if (OnDemandUnloadDisableWhenFinished)
            OnDemandUnloadDisableWhenFinished = OnDemandUnloadEnabled = false;
    }

    CandidateEvaluationResult EvaluateNextOperation(Operation operation)
    {
        List<AssetBundleState> excluded = [];
        while (ComputeElectedCandidate(operation, excluded) is { } elected)
        {
            if (Descend(elected, operation, excluded) is not { } operational)
                continue;
            if (ErrorsOf(elected, operation) is { HasConsecutiveErrors: true })
            {
                // IsBetter ranks failing bundles last, so a failing winner means that no healthy
                // candidate is held back here. With the last attempt at 10.0, a try at 11.5 waits
                // and one at 12.0 goes ahead.
                if (Time.Now - lastOperationWithErrorsDoneAt < RetryGap)
                    return CandidateEvaluationResult.FoundWithErrors;
                lastOperationWithErrorsDoneAt = Time.Now;
            }

            Start(operation, elected, operational);
            return CandidateEvaluationResult.Found;
        }

        return excluded.Count > 0 ? CandidateEvaluationResult.Excluded : CandidateEvaluationResult.NotFound;
    }

    AssetBundleState? ComputeElectedCandidate(Operation operation, List<AssetBundleState> excluded)
    {
        AssetBundleState? best = null;
        foreach (var state in States)
            if (IsCandidate(state, operation) && !excluded.Contains(state) && (best is null || IsBetter(state, best, operation)))
                best = state;
        return best;
    }

    /// <summary>Finds the dependency that has to be handled first. If one is in the way, excludes the chain and returns null.</summary>
    static AssetBundleState? Descend(AssetBundleState elected, Operation operation, List<AssetBundleState> excluded)
    {
        if (operation is not (Operation.Download or Operation.Load))
            return elected;
        List<AssetBundleState> chain = [];
        for (var current = elected; ;)
        {
            // Done before the search, because being needed by this bundle is what can make a
            // dependency a candidate. If A needs B and B needs C, with nothing cached, A is
            // elected and C returned; later ticks return B, then A.
            if (operation == Operation.Download)
                current.PropagateCacheUsageToDependencies();
            else if (current.LoadedData is null || current.LoadingState == LoadingState.WaitForUnloading)
                current.PropagateRamUsageToDependencies();
            chain.Add(current);

            // Skipping the members of the chain ends a dependency cycle.
            var next = current.Dependencies.Find(dependency => !chain.Contains(dependency)
                && (excluded.Contains(dependency) || IsCandidate(dependency, operation) || !IsDone(dependency, operation)));
            if (next is null)
                return current;
            // For a load, a dependency that is not cached yet is neither a candidate nor done, so
            // it blocks the chain until its download is over.
            if (excluded.Contains(next) || !IsCandidate(next, operation))
            {
                Exclude(chain, next, operation);
                excluded.AddRange(chain);
                return null;
            }

            current = next;
        }
    }

    static void Exclude(List<AssetBundleState> chain, AssetBundleState blocking, Operation operation)
    {
        // A blocker that can still recover borrows the priority of the chain's first bundle, so
        // that it is handled earlier. A compromised one makes the whole chain compromised, since
        // none of it can be completed without the blocker.
        var isCompromised = ErrorsOf(blocking, operation)!.IsCompromised;
        if (!isCompromised)
            blocking.Usage.AddPriorityModifier(chain[0].Priority);
        foreach (var state in chain)
        {
            // The usage propagated by Descend is taken back, or dependencies would be held for
            // bundles that cannot proceed yet.
            if (operation == Operation.Download)
                state.RemoveCacheUsageFromDependencies();
            else if (chain[^1].LoadedData is null)
                state.RemoveRamUsageFromDependencies(propagate: false);
            if (isCompromised)
                ErrorsOf(state, operation)!.Compromise();
        }
    }

    static bool IsDone(AssetBundleState state, Operation operation) =>
        operation == Operation.Download ? state.InCache : state.InRam && !state.LoadingErrors.IsCompromised;

    /// <summary>
    /// Load also covers bundles still in memory: a released one that is wanted again, one without
    /// LoadedData, and one that is marked managed but was loaded as unmanaged.
    /// </summary>
    static bool IsCandidate(AssetBundleState state, Operation operation) => operation switch
    {
        Operation.Download => state is { StoringErrors.IsCompromised: false, StoringState: StoringState.NotPresent, Usage.ShouldBeDownloaded: true },
        Operation.Load => state is { LoadingErrors.IsCompromised: false, InCache: true, Usage.ShouldBeInRam: true }
            and ({ LoadingState: LoadingState.NotLoaded or LoadingState.WaitForUnloading }
                or { InRam: true, LoadedData: null }
                or { InRam: true, Managed: true, LoadedData: UnmanagedBundleLoadedData }),
        Operation.Unload => state is { InRam: true, Usage.ShouldBeInRam: false },
        Operation.Delete => state is { InCache: true, Usage.ShouldBeDeleted: true },
        _ => state is { LoadingState: LoadingState.WaitForUnloading, Usage.ShouldBeInRam: false },
    };

    static bool IsBetter(AssetBundleState newcomer, AssetBundleState best, Operation operation)
    {
        if (operation == Operation.ResolvePendingUnload)
            return false;
        var (errors, bestErrors) = (ErrorsOf(newcomer, operation), ErrorsOf(best, operation));
        var (isFailing, bestIsFailing) = (errors?.HasConsecutiveErrors == true, bestErrors?.HasConsecutiveErrors == true);
        // Failing outweighs priority: a healthy Low bundle goes before a failing High one.
        // Priority decides between two healthy or two failing bundles.
        if (newcomer.VisiblePriority.CompareTo(best.Priority) is not 0 and var order)
            return isFailing == bestIsFailing ? order > 0 : bestIsFailing;
        if ((errors?.HasErrors == false && bestErrors!.HasErrors) || (!isFailing && bestIsFailing))
            return true;
        // With priority and errors equal, the older request wins, 5 before 8. An unset time of -1
        // on either side leaves best in place.
        return RequestTime(newcomer) > 0 && RequestTime(newcomer) < RequestTime(best);

        float RequestTime(AssetBundleState state) =>
            operation is Operation.Download or Operation.Delete ? state.Usage.FirstCacheChangeRequestTime : state.Usage.FirstRequestorChangeTime;
    }

    static CumulativeErrors? ErrorsOf(AssetBundleState state, Operation operation) => operation switch
    {
        Operation.Download => state.StoringErrors,
        Operation.Load => state.LoadingErrors,
        _ => null,
    };

    void Start(Operation operation, AssetBundleState elected, AssetBundleState state)
    {
        // Recorded first, because the operator may report before it returns.
        Current = new WorkerOngoingOperation(operation, elected, state);
        // Resets the request time of the bundle operated on. If the elected one is another, it
        // keeps its age for the following ticks.
        if (operation is Operation.Download or Operation.Delete)
            state.Usage.NotifyCacheOperationStarted();
        else
            state.Usage.NotifyRamOperationStarted();

        switch (operation)
        {
            case Operation.Download:
                state.StoringState = StoringState.Downloading;
                bundleOperator.DownloadBundle(definition!, state.BundleName, this, manager.EmulatedNetworkDelay);
                break;
            case Operation.Load:
                state.LoadingState = LoadingState.Loading;
                bundleOperator.LoadBundle(FileOf(state), state.Managed, manager.EmulatedDiskDelay);
                break;
            case Operation.Unload:
                // A release is completed here without an unload by the operator, so no report will
                // come to clear Ongoing.
                Current.Ongoing = false;
                EvaluateUnloadState(state, clearPropagatedDependenciesIfNeeded: false);
                break;
            case Operation.Delete:
                state.StoringState = StoringState.Clearing;
                bundleOperator.RemoveBundle(FileOf(state));
                break;
            case Operation.ResolvePendingUnload:
                state.LoadingState = LoadingState.Unloading;
                bundleOperator.UnloadBundle(FileOf(state));
                break;
        }
    }
}

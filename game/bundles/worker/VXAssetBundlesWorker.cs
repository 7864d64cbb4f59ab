/*
 * Holds the table of bundles for one category and follows the operator's manifest set-up.
 * Initialize subscribes to the operator, which answers through the manifest callbacks. Once the
 * set-up has completed, RefreshAssetBundleState fills in what is cached, in memory and depended
 * on, and only then may Work start operations. Changes set HasSomethingToDo, and Work acts on them
 * tick by tick. Bundles known only as dependencies sit in the same table, marked DependencyOnly
 * until they are declared.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>
/// Keeps the state of a manager's bundles, and turns what the game wants into operations of the <see cref="VXAssetBundlesOperator"/>, one
/// at a time.
/// </summary>
sealed partial class VXAssetBundlesWorker(VXAssetBundlesManager manager)
{
    readonly OrderedDictionary<string, AssetBundleState> states = [];
    VXAssetBundlesOperator bundleOperator = null!;
    CategoryDefinitionData? definition;
    SetupWebOperationCriteria webCriteria = new();
    DefaultBehaviours behaviours = new();
    RAMHandlingCriteria ramHandlingCriteria = new();
    int setupWebOperationAttempt;
    float setupWebOperationStartTime;
    float lastFreeMemoryOperationTime = -1;

    public bool Initialized { get; private set; }

    public bool ManifestReady { get; private set; }

    public bool IsInitializingManifests { get; private set; }

    /// <summary>Cleared only by a tick that finds nothing to do.</summary>
    public bool HasSomethingToDo { get; set; }

    /// <summary>The running operation, or else the last one.</summary>
    public WorkerOngoingOperation? Current { get; private set; }

    public List<object> Listeners { get; } = [];

    /// <summary>In the order of declaration.</summary>
    public IReadOnlyList<AssetBundleState> States => states.Values;

    public int ImportanceLevel => Initialized ? manager.ImportanceLevel : -1;

    /// <summary>Subscribes to a category. Setting the same category up again keeps all declarations and requests.</summary>
    public void Initialize(VXAssetBundlesOperator newOperator, CategoryDefinitionData category, DefaultBehaviours defaults, SetupWebOperationCriteria criteria)
    {
        if (definition?.Category != category.Category)
        {
            // Must come before the new operator and definition are stored, since Unsubscribe uses
            // the old ones.
            Unsubscribe();
            states.Clear();
            (Current, ManifestReady) = (null, false);
        }

        (bundleOperator, definition, webCriteria) = (newOperator, category, criteria);
        (behaviours, ramHandlingCriteria) = (defaults, defaults.RamHandlingCriteria ?? new());
        (setupWebOperationAttempt, setupWebOperationStartTime) = (1, Time.Real);
        // Work, Declare and FreeMemory do nothing while this is false, so a report that arrives
        // from within Subscribe cannot start an operation too early.
        Initialized = false;
        bundleOperator.Subscribe(this, category);
        HasSomethingToDo = Initialized = true;
    }

    public void Unsubscribe()
    {
        if (definition is not null)
            bundleOperator.Unsubscribe(this, definition.Category);
    }

    public void Configure(DefaultBehaviours defaults)
    {
        behaviours = defaults;
        // Unlike in Initialize, missing criteria leave the current ones in force.
        ramHandlingCriteria = defaults.RamHandlingCriteria ?? ramHandlingCriteria;
        // Bundles known only as dependencies get no defaults; they are fetched and loaded for the
        // sake of their dependants.
        foreach (var state in States.Where(state => !state.DependencyOnly))
            state.Usage.ReSetup(defaults);
        HasSomethingToDo = true;
    }

    public AssetBundleState? Find(string? bundleName) => bundleName is null ? null : states.GetValueOrDefault(bundleName);

    public void Declare(string bundleName, bool managed)
    {
        if (!Initialized || bundleName.Length == 0)
            return;
        // A new bundle starts as dependency-only so that it takes the same path below as a known
        // dependency declared for the first time, and gets its defaults just once.
        if (Find(bundleName) is not { } state)
            states[bundleName] = state = new AssetBundleState(bundleName) { DependencyOnly = true };
        // Once managed, a bundle stays managed, whatever later declarations say.
        state.Managed |= managed;
        if (state.DependencyOnly)
        {
            state.DependencyOnly = false;
            state.Usage.ReSetup(behaviours);
        }

        if (ManifestReady)
            RefreshAssetBundleState(state);
        HasSomethingToDo = true;
    }

    public float GetProgress(LowLevelOperationType type, AssetBundleState state) => bundleOperator.GetOperationProgress(type, FileOf(state));

    public void Abort(LowLevelOperationType type, AssetBundleState state) => bundleOperator.Abort(type, FileOf(state));

    /// <summary>Releases a bundle, or aborts its load, if nobody wants it in memory any more.</summary>
    public void EvaluateUnloadState(AssetBundleState state, bool clearPropagatedDependenciesIfNeeded)
    {
        if (state.Usage.ShouldBeInRam)
            return;
        HasSomethingToDo = true;
        if (state.InRam)
        {
            // Only marks the bundle as released. The memory is freed later by ResolvePendingUnload
            // or FreeMemory, and until then a new request can win the bundle back through a Load.
            state.LoadingState = LoadingState.WaitForUnloading;
            manager.OnBundleUnloadFromRam(state.BundleName);
            foreach (var listener in ListenersOf<IUnloadBundleListener>().AsEnumerable().Reverse())
                listener.OnBundleUnloaded(state.BundleName);
        }
        else if (bundleOperator.IsOperationInProgress(LowLevelOperationType.BundleLoad, FileOf(state)))
            Abort(LowLevelOperationType.BundleLoad, state);
        else if (clearPropagatedDependenciesIfNeeded)
            state.RemoveRamUsageFromDependencies(propagate: true);
    }

    /// <summary>Frees all released bundles, and the dependencies that only they needed, whatever the unloading criteria.</summary>
    public void FreeMemory()
    {
        if (!Initialized || Time.Now <= lastFreeMemoryOperationTime)
            return;
        // Freeing one bundle can release its dependencies. If A needs B and B was declared later,
        // the reverse pass meets B before A, so B is released after its turn and freed in the next
        // pass.
        for (var freed = true; freed;)
        {
            freed = false;
            foreach (var state in States.Reverse())
            {
                // ForceSafeUnloadBundle can refuse by returning false. Such a bundle is left as it
                // is and does not count as progress, so the loop still ends.
                if (state is not { StateComputed: true, LoadingState: LoadingState.WaitForUnloading } || !bundleOperator.ForceSafeUnloadBundle(FileOf(state)))
                    continue;
                freed = true;
                state.RegisterUnloaded();
                foreach (var dependency in state.Dependencies.AsEnumerable().Reverse())
                    EvaluateUnloadState(dependency, clearPropagatedDependenciesIfNeeded: false);
            }
        }

        lastFreeMemoryOperationTime = Time.Now;
    }

    public void OnManifestInitializationStarted()
    {
        (ManifestReady, IsInitializingManifests) = (false, true);
        // Makes the next refresh recompute each bundle, as the new manifest may change what is up
        // to date and what is needed.
        foreach (var state in States)
            state.StateComputed = false;
        manager.OnManifestInitializationStarted();
    }

    public void OnManifestInitCompleted()
    {
        (ManifestReady, IsInitializingManifests) = (true, false);
        // A copy, because the refresh adds newly found dependencies to the table.
        foreach (var state in States.ToArray())
            RefreshAssetBundleState(state);
        HasSomethingToDo = true;
        manager.OnManifestInitializationCompleted();
        if (!manager.IsPaused())
            Work();
    }

    public void OnManifestInitFailed()
    {
        ManifestReady = IsInitializingManifests = false;
        // The first subscription counts as attempt 1, so with MaxAttempts at 3 the third failure
        // is reported. The time runs from Initialize and covers all attempts together.
        if (setupWebOperationAttempt < webCriteria.MaxAttempts && Time.Real - setupWebOperationStartTime <= webCriteria.TimeoutInSeconds)
        {
            setupWebOperationAttempt++;
            bundleOperator.Subscribe(this, definition!);
        }
        else
            manager.OnManifestInitializationFailed();
    }

    void RefreshAssetBundleState(AssetBundleState state)
    {
        if (state.StateComputed)
            return;
        // Set before the recursion below, which would otherwise never end when two bundles depend
        // on each other.
        state.StateComputed = true;
        var file = FileOf(state);
        state.ClearAllErrors();
        state.StoringState = bundleOperator.IsInCache(file, checkIfIsUpToDate: true) ? StoringState.InCache : StoringState.NotPresent;
        // A bundle already released keeps WaitForUnloading although it is still in memory, as its
        // users were told that it is gone.
        if (!bundleOperator.IsInRam(file))
            state.RegisterUnloaded();
        else if (state.LoadingState != LoadingState.WaitForUnloading)
            state.LoadingState = LoadingState.InRam;

        foreach (var name in bundleOperator.GetDirectDependencies(file) ?? [])
        {
            if (Find(name) is not { } dependency)
                states[name] = dependency = new AssetBundleState(name) { DependencyOnly = true };
            RefreshAssetBundleState(dependency);
            if (dependency != state && !state.Dependencies.Contains(dependency))
                state.Dependencies.Add(dependency);
        }

        // Comes last, because propagation needs the list of dependencies filled above.
        if (state.InCache)
            state.PropagateCacheUsageToDependencies();
        if (state.InRam)
            state.PropagateRamUsageToDependencies();
    }

    FileData FileOf(AssetBundleState state) => new(definition!.Category, state.BundleName);

    /// <summary>A copy, because a listener may add or remove listeners.</summary>
    List<T> ListenersOf<T>() => [.. Listeners.OfType<T>()];
}

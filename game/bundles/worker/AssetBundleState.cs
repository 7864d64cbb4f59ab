namespace Gridora.Bundles;

/// <summary>Where a declared bundle is, and how its operations have fared.</summary>
public sealed class AssetBundleState
{
    internal AssetBundleState(string bundleName)
    {
        BundleName = bundleName;
        Usage = new PackageUsage(this);
    }

    public string BundleName { get; }

    public PackageUsage Usage { get; }

    /// <summary>False from the start of a manifest set-up until the state has been compared with the new manifest.</summary>
    public bool StateComputed { get; internal set; }

    public StoringState StoringState { get; internal set; }

    public LoadingState LoadingState { get; internal set; }

    public CumulativeErrors StoringErrors { get; } = new();

    public CumulativeErrors LoadingErrors { get; } = new();

    /// <summary>Counts the downloads that were forced because the cached file did not load.</summary>
    public CumulativeErrors CacheRefreshErrors { get; } = new();

    public bool LoadingCompromizedBecauseOfStoring { get; internal set; }

    public BundlePriority Priority { get; internal set; } = new(PriorityLayer.Standard);

    /// <summary>A managed bundle is loaded with all its assets. An unmanaged one is handed out as it is.</summary>
    public bool Managed { get; internal set; }

    /// <summary>Known only from the manifest, as a dependency of a declared bundle.</summary>
    public bool DependencyOnly { get; internal set; }

    public AssetBundleLoadedData? LoadedData { get; internal set; }

    /// <summary>The direct dependencies, in the order of the manifest.</summary>
    internal List<AssetBundleState> Dependencies { get; } = [];

    internal bool InCache => StoringState == StoringState.InCache;

    internal bool InRam => LoadingState == LoadingState.InRam;

    internal BundlePriority VisiblePriority => Usage.PriorityModifier ?? Priority;

    /// <summary>The bundle itself and everything it depends on.</summary>
    internal IEnumerable<AssetBundleState> WithAllDependencies => GetAllDependencies().Prepend(this);

    public override string ToString() =>
        $"BundleName: {BundleName}, StateComputed: {StateComputed}, StoringState: {StoringState}, StoringErrors: {StoringErrors}, "
        + $"LoadingState: {LoadingState}, LoadingErrors: {LoadingErrors}, Priority: {Priority}, Managed: {Managed}, LoadedData: {LoadedData}";

    /// <summary>Depth first, each bundle once.</summary>
    internal List<AssetBundleState> GetAllDependencies()
    {
        List<AssetBundleState> all = [];
        Visit(this);
        return all;

        void Visit(AssetBundleState state)
        {
            foreach (var dependency in state.Dependencies.Where(dependency => !all.Contains(dependency)))
            {
                all.Add(dependency);
                Visit(dependency);
            }
        }
    }

    internal void ClearStoringErrors()
    {
        StoringErrors.ClearErrorPoints();
        if (LoadingCompromizedBecauseOfStoring)
            ClearAllErrors();
    }

    internal void ClearLoadingErrors()
    {
        LoadingErrors.ClearErrorPoints();
        CacheRefreshErrors.ClearErrorPoints();
        if (LoadingCompromizedBecauseOfStoring)
            ClearAllErrors();
    }

    internal void ClearAllErrors()
    {
        LoadingCompromizedBecauseOfStoring = false;
        ClearStoringErrors();
        ClearLoadingErrors();
    }

    internal void PropagateCacheUsageToDependencies() => Dependencies.ForEach(dependency => dependency.Usage.CacheDependentBundles.Add(this));

    internal void PropagateRamUsageToDependencies() => Dependencies.ForEach(dependency => dependency.Usage.RamDependentBundles.Add(this));

    /// <summary>A bundle that was only a dependency leaves the cache with its last dependant.</summary>
    internal void RemoveCacheUsageFromDependencies()
    {
        foreach (var dependency in Dependencies)
        {
            dependency.Usage.CacheDependentBundles.Remove(this);
            if (dependency is { DependencyOnly: true, Usage.CacheDependentBundles.Count: 0 })
                dependency.Usage.SetShouldBeDeleted(true);
        }
    }

    internal void RemoveRamUsageFromDependencies(bool propagate)
    {
        foreach (var dependency in Dependencies)
            if (dependency.Usage.RamDependentBundles.Remove(this) && propagate
                && dependency is { LoadingState: LoadingState.NotLoaded, Usage.ShouldBeInRam: false })
                dependency.RemoveRamUsageFromDependencies(propagate);
    }

    internal void RegisterUnloaded()
    {
        LoadedData = null;
        LoadingState = LoadingState.NotLoaded;
        RemoveRamUsageFromDependencies(propagate: true);
    }
}

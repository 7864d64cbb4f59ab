/*
 * Answers questions about one manager's bundles from the states that its worker holds, without
 * starting or stopping any work. Single names are looked up with the worker's Find, lists are
 * built by NamesWhere, and the progress methods hand Progress a share for each bundle to be
 * averaged. Unknown names lead to false, null or an empty list, or are left out of the average, so
 * callers need not check them first.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

public partial class VXAssetBundlesManager
{
    /// <summary>
    /// False as long as either the set-up or the manifest is missing.
    /// </summary>
    public bool IsReady() => myWorker is { Initialized: true, ManifestReady: true };

    /// <summary>
    /// Before the set-up this is false, even if ForceToWork has already flagged work. Afterwards,
    /// pending work, a running operation or a manifest set-up is enough by itself.
    /// </summary>
    public bool IsWorking() =>
        myWorker is { Initialized: true } and ({ HasSomethingToDo: true } or { Current.Ongoing: true } or { IsInitializingManifests: true });

    /// <summary>Dependencies found in the manifest count as declared.</summary>
    public bool BundleExists(string bundleName) => myWorker.Find(bundleName) is not null;

    /// <summary>The state and usage of all bundles, in the order of declaration.</summary>
    public IReadOnlyList<AssetBundleState> GetElementsData() => myWorker.States;

    public int GetNumberOfElementsData() => myWorker.States.Count;

    /// <summary>
    /// Includes the dependencies found in the manifest. The list is new, so bundles can be declared
    /// while looping over it.
    /// </summary>
    public List<string> GetDeclaredBundles() => NamesWhere(_ => true);

    public List<string> GetCachedBundles() => NamesWhere(state => state.InCache);

    public List<string> GetInRamBundles() => NamesWhere(state => state.InRam);

    /// <summary>
    /// Compares Priority, not the VisiblePriority that GetMaxPriorityLayer uses.
    /// </summary>
    public List<string> GetBundlesByPriority(PriorityLayer layer) => NamesWhere(state => state.Priority.Layer == layer);

    /// <summary>
    /// Each state is mapped to one flag of each pair, and all of these must be included. InCache |
    /// NotInRam lets a cached bundle pass that is not loaded, but InCache alone lets nothing pass,
    /// as it includes neither InRam nor NotInRam. A null layer accepts all layers.
    /// </summary>
    public List<string> GetFilteredBundles(BundleStateFilter stateFilters, BundleDeclarationFilter declarationFlags, PriorityLayer? layer = null) =>
        NamesWhere(state => stateFilters.HasFlag(state.InCache ? BundleStateFilter.InCache : BundleStateFilter.NotInCache)
            && stateFilters.HasFlag(state.InRam ? BundleStateFilter.InRam : BundleStateFilter.NotInRam)
            && declarationFlags.HasFlag(state.Managed ? BundleDeclarationFilter.Managed : BundleDeclarationFilter.Unmanaged)
            && declarationFlags.HasFlag(state.DependencyOnly ? BundleDeclarationFilter.Dependency : BundleDeclarationFilter.Declared)
            && (layer is null || layer == state.Priority.Layer));

    /// <summary>
    /// An unknown bundle gives an empty list, just like one without dependencies.
    /// </summary>
    public List<string> GetBundleDependencies(string bundleName, bool directOnly) => myWorker.Find(bundleName) is { } state
        ? (directOnly ? state.Dependencies : state.GetAllDependencies()).ConvertAll(dependency => dependency.BundleName)
        : [];

    /// <summary>The layer of what the manager is working on.</summary>
    public PriorityLayer GetCurrentPriorityLayer()
    {
        // A manifest set-up counts as high, whatever the priority of the current bundle.
        if (myWorker.IsInitializingManifests)
            return PriorityLayer.High;
        // An idle manager also gives Low, so this value alone does not tell it from one with
        // low-priority work.
        return IsWorking() && myWorker.Current is { } current ? current.Priority.Layer : PriorityLayer.Low;
    }

    /// <summary>The highest layer of what the manager is working on or still has to download or load.</summary>
    public PriorityLayer GetMaxPriorityLayer() => myWorker.States
        .Where(state => state is { InCache: false, Usage.ShouldBeDownloaded: true } or { InRam: false, Usage.ShouldBeInRam: true })
        .Select(state => state.VisiblePriority.Layer).Append(GetCurrentPriorityLayer()).Max();

    /// <summary>True only if all its dependencies are cached too.</summary>
    public bool IsBundleInCache(string bundleName) => myWorker.Find(bundleName)?.WithAllDependencies.All(state => state.InCache) == true;

    /// <summary>False for an empty list.</summary>
    public bool AreAllBundlesInCache(params IReadOnlyCollection<string> bundleNames) => bundleNames.Count > 0 && bundleNames.All(IsBundleInCache);

    /// <summary>True only if all its dependencies are loaded too.</summary>
    public bool IsBundleInRam(string bundleName) => myWorker.Find(bundleName)?.WithAllDependencies.All(state => state.InRam) == true;

    /// <summary>False for an empty list.</summary>
    public bool AreAllBundlesInRam(params IReadOnlyCollection<string> bundleNames) => bundleNames.Count > 0 && bundleNames.All(IsBundleInRam);

    /// <summary>
    /// Errors no longer count once the bundle is cached after all.
    /// </summary>
    public bool HasCompromisedDownloads() => myWorker.States.Any(state => state is { StoringErrors.IsCompromised: true, InCache: false });

    /// <summary>
    /// Bundles in the states InRam and WaitForUnloading are skipped, whatever errors they have
    /// recorded.
    /// </summary>
    public bool HasCompromisedLoads() => myWorker.States.Any(state =>
        state is { LoadingErrors.IsCompromised: true, LoadingState: not (LoadingState.InRam or LoadingState.WaitForUnloading) });

    /// <summary>
    /// Null unless the bundle is in memory now. The typed variants below cast this result, so they
    /// also give null for a bundle of another kind.
    /// </summary>
    public AssetBundleLoadedData? GetBundleLoadedData(string bundleName) => myWorker.Find(bundleName) is { InRam: true } state ? state.LoadedData : null;

    public IReadOnlyList<Asset>? GetManagedBundleContentLoadedData(string bundleName) => (GetBundleLoadedData(bundleName) as ContentBundleLoadedData)?.AllAssets;

    public IReadOnlyList<string>? GetSceneBundleLoadedData(string bundleName) => (GetBundleLoadedData(bundleName) as SceneBundleLoadedData)?.SceneNames;

    public Bundle? GetUnmanagedBundleReference(string bundleName) => (GetBundleLoadedData(bundleName) as UnmanagedBundleLoadedData)?.AssetBundleReference;

    /// <summary>
    /// Averages over all declared bundles, wanted or not, so one that may not be downloaded keeps
    /// the value below 1.
    /// </summary>
    public float GetDownloadProgress() => GetDownloadProgress(GetDeclaredBundles());

    /// <summary>From 0 to 1, over the declared bundles among the names; 0 if there are none. The same holds for the other kinds.</summary>
    public float GetDownloadProgress(params IEnumerable<string> bundleNames) => Progress(bundleNames, state => state.StoringState switch
    {
        StoringState.InCache => 1,
        StoringState.Downloading => myWorker.GetProgress(LowLevelOperationType.BundleDownload, state),
        _ => 0,
    });

    public float GetLoadProgress() => GetLoadProgress(GetDeclaredBundles());

    /// <summary>
    /// A bundle in WaitForUnloading counts as 0, like one that was never loaded.
    /// </summary>
    public float GetLoadProgress(params IEnumerable<string> bundleNames) => Progress(bundleNames, state => state.LoadingState switch
    {
        LoadingState.InRam => 1,
        LoadingState.Loading => myWorker.GetProgress(LowLevelOperationType.BundleLoad, state),
        _ => 0,
    });

    /// <summary>
    /// Bundles that were never loaded count as done and raise the value: one NotLoaded, one InRam
    /// and one half unloaded give 0.5.
    /// </summary>
    public float GetUnloadProgress(params IEnumerable<string> bundleNames) => Progress(bundleNames, state => state.LoadingState switch
    {
        LoadingState.NotLoaded or LoadingState.Undefined => 1,
        LoadingState.Unloading => myWorker.GetProgress(LowLevelOperationType.BundleUnload, state),
        _ => 0,
    });

    /// <summary>
    /// Clearing has no measured progress and counts as half: one NotPresent and one Clearing bundle
    /// give 0.75.
    /// </summary>
    public float GetDeleteProgress(params IEnumerable<string> bundleNames) => Progress(bundleNames, state => state.StoringState switch
    {
        StoringState.NotPresent => 1,
        StoringState.Clearing => 0.5f,
        _ => 0,
    });

    /// <summary>
    /// DefaultIfEmpty supplies a single 0 when no name is known, because Average throws on an empty
    /// sequence. A name given twice weighs twice, as StatesOf keeps duplicates.
    /// </summary>
    float Progress(IEnumerable<string> bundleNames, Func<AssetBundleState, float> share) => StatesOf(bundleNames).Select(share).DefaultIfEmpty().Average();

    List<string> NamesWhere(Func<AssetBundleState, bool> test) => [.. myWorker.States.Where(test).Select(state => state.BundleName)];
}

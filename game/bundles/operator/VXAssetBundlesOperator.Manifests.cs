/*
 * Keeps a manifest per category and answers questions about bundles from it. Subscribing,
 * refreshing and early loads lead to SetupManifest, which notes the request in the category's
 * holder and starts WaitForManifest unless it is already running. That routine repeats until no
 * request is pending: it drops the old manifest, fetches a new one or falls back to the stored
 * one, and can unload bundles that have changed. Only then is the holder marked ready and the
 * outcome reported.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Bundles;

sealed partial class VXAssetBundlesOperator
{
    const string FetchedManifestSuffix = ".fetched";

    static List<CategoryDefinitionData> DefinedCategories => VXAssetBundlesCategoriesHandler.Instance?.GetDefinedCategories() ?? [];

    /// <summary>Adds a worker to a category, and sets the manifest up unless it is ready.</summary>
    public void Subscribe(VXAssetBundlesWorker worker, CategoryDefinitionData definition)
    {
        if (!holders.TryGetValue(definition.Category, out var holder))
            holders[definition.Category] = holder = new CategoryDataHolder(definition);
        var isNew = !holder.Workers.Contains(worker);
        if (isNew)
            holder.Workers.Add(worker);
        // A worker that joins a ready category has missed the report, so it is told here.
        if (!holder.IsReady)
            SetupManifest(definition, cleanInUseBundles: false);
        else if (isNew)
            worker.OnManifestInitCompleted();
    }

    /// <summary>
    /// The holder and its manifest stay, so a later subscriber can find the category ready at once.
    /// </summary>
    public void Unsubscribe(VXAssetBundlesWorker worker, string category) => holders.GetValueOrDefault(category)?.Workers.Remove(worker);

    public void RefreshAllManifests(bool cleanInUseBundles, bool onlyIfLocalBundlesAreLoadedForOfflineMode)
    {
        if (onlyIfLocalBundlesAreLoadedForOfflineMode && !holders.Values.Any(LacksCurrentManifest))
            return;
        foreach (var definition in DefinedCategories)
            SetupManifest(definition, cleanInUseBundles);
    }

    public void RefreshManifestForCategory(string category, bool cleanInUseBundles)
    {
        if (DefinedCategories.Find(defined => defined.Category == category) is { } definition)
            SetupManifest(definition, cleanInUseBundles);
    }

    /// <summary>Fetches a category's manifest. All calls made during a running set-up lead to one more run, and only that reports.</summary>
    public void SetupManifest(CategoryDefinitionData definition, bool cleanInUseBundles)
    {
        if (!HasWorkers(definition.Category))
            return;
        var holder = holders[definition.Category];
        holder.Definition = definition;
        // Null means that no run is requested; false or true requests one. A true is kept until a
        // run takes it: false, true, false gives true. This comes before the return below because
        // the running routine reads it.
        holder.PendingCleanInUseBundles = cleanInUseBundles || holder.PendingCleanInUseBundles == true;
        if (IsSettingUp(definition.Category))
            return;
        holder.IsReady = false;
        // The category also serves as the bundle name. IsSettingUp finds the operation through an
        // equal FileData, so both must build it alike.
        var operation = Register(new(LowLevelOperationType.ManifestInitialization, new(definition.Category, definition.Category)));
        NotifyWorkers(definition.Category, worker => worker.OnManifestInitializationStarted());
        StartRoutine(WaitForManifest(holder, operation));
    }

    /// <summary>
    /// With no categories given the answer is true; an unknown category makes it false.
    /// </summary>
    public bool AreCategoriesReady(params string[] categories) => categories.All(category => holders.GetValueOrDefault(category)?.IsReady == true);

    /// <summary>
    /// Can still return the old manifest while a set-up waits for running operations, although
    /// IsReady is already false.
    /// </summary>
    public BundleManifest? GetManifest(string category) => holders.GetValueOrDefault(category)?.Manifest;

    public string? GetRemoteBundleHash(FileData file) => GetManifest(file.Category)?.HashOf(file.BundleName);

    public IReadOnlyList<string>? GetDirectDependencies(FileData file) => GetManifest(file.Category)?.DirectDependencies(file.BundleName);

    /// <summary>Whether the server has delivered no manifest, and none is being fetched.</summary>
    bool LacksCurrentManifest(CategoryDataHolder holder) => holder.IsOffline || (!holder.IsReady && !IsSettingUp(holder.Definition.Category));

    bool IsSettingUp(string category) => IsOperationInProgress(LowLevelOperationType.ManifestInitialization, new(category, category));

    IEnumerator WaitForManifest(CategoryDataHolder holder, LowLevelBundleOperation operation)
    {
        var category = operation.Data.Category;
        while (holder.PendingCleanInUseBundles is { } clean)
        {
            // Cleared before the work starts, so that a request made during the run is seen by the
            // loop and causes another.
            holder.PendingCleanInUseBundles = null;
            while (operations.Exists(other => other.IsPrimary && other.Data.Category == category))
                yield return null;
            holder.Manifest = null;
            ErrorReason? error = null;
            if (VXAssetBundlesCaching.Initialize(category))
                yield return FetchManifest(holder, operation.Data, result => error = result);
            // A queued run would hold the cached bundles back for another timeout.
            if (error == ErrorReason.Timeout && holder.Manifest is not null)
                (clean, holder.PendingCleanInUseBundles) = (clean || holder.PendingCleanInUseBundles == true, null);
            if (clean && holder.Manifest is { } manifest)
                yield return UnloadBundles(category, ChangedBundlesInUse(category, manifest));
        }

        // Removed first, since a worker that asks for a new set-up in its callback would otherwise
        // only leave a request for a loop that has ended.
        operations.Remove(operation);
        holder.IsReady = holder.Manifest is not null;
        NotifyWorkers(category, holder.IsReady ? worker => worker.OnManifestInitCompleted() : worker => worker.OnManifestInitFailed());
    }

    /// <summary>The stored manifest is replaced only by one that could be read, so it remains usable however the server fails.</summary>
    static IEnumerator FetchManifest(CategoryDataHolder holder, FileData file, Action<ErrorReason?> fetchEnded)
    {
        var stored = VXAssetBundlesCaching.GetBundlePath(file);
        var fetched = stored + FetchedManifestSuffix;
        ErrorReason? error = null;
        yield return WaitForDownloadedFile(fetched, GetRemoteBundlePath(holder.Definition, file.BundleName), result => error = result);
        // Passed through a callback because an iterator cannot have out parameters. A file that
        // arrives but cannot be read counts as no error here.
        fetchEnded(error);
        if (error is null)
            yield return ReadManifest(fetched, holder);
        // WaitForManifest has set the manifest to null, so a value here can only come from the
        // fetched file.
        if (holder.Manifest is not null)
        {
            Files.Move(fetched, stored);
            holder.IsOffline = false;
            yield break;
        }

        Files.Delete(fetched);
        if (!VXAssetBundlesConfigurationData.OfflineModeIsEnabled)
            yield break;
        yield return ReadManifest(stored, holder);
        holder.IsOffline = holder.Manifest is not null;
    }

    static IEnumerator ReadManifest(string path, CategoryDataHolder holder)
    {
        var reading = BundleManifest.ReadLater(path);
        yield return reading;
        holder.Manifest = reading.Result;
    }

    List<BundleData> ChangedBundlesInUse(string category, BundleManifest manifest)
    {
        var loaded = bundles.FindAll(record => record.Data.Category == category);
        // IsInCache compares with the manifest in the holder, so the new one must already be
        // there. If A depends on B and B has a new hash, both are returned, while a loaded C that
        // needs neither stays. Changed dependencies that are not loaded do not count.
        var changed = loaded.Where(record => !IsInCache(record.Data, checkIfIsUpToDate: true)).Select(record => record.Data.BundleName).ToHashSet();
        return loaded.FindAll(record => changed.Contains(record.Data.BundleName) || changed.Overlaps(manifest.AllDependencies(record.Data.BundleName)));
    }
}

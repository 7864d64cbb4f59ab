/*
 * Loads cached bundles into memory and frees them again for the workers of a category. A request
 * registers an operation and starts a routine, which waits for opposite work on the same file, for
 * pauses and, when loading, for a manifest set-up. A load then opens the bundle or reuses the one
 * in memory, and ReportLoad decides whether it is kept; an unload ends in RemoveLoadedBundle. The
 * routines share the lists of loaded bundles and operations, and notice an abort only between
 * steps.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Bundles;

sealed partial class VXAssetBundlesOperator
{
    /// <summary>
    /// A set-up keeps IsReady false until it ends, so a load that has waited this long fails.
    /// </summary>
    const float ManifestInitCheckMaxSeconds = 10;

    /// <summary>
    /// Null until an unload succeeds, and again after each successful load. A comparison with null
    /// is false, so the next unload then skips the wait for the threshold.
    /// </summary>
    float? lastUnloadTime;

    /// <summary>Loads a cached bundle; a managed one with all its assets.</summary>
    public void LoadBundle(FileData file, bool managed, float emulatedDiskDelay)
    {
        if (!HasWorkers(file.Category))
            return;
        // Registering the set-up first lets the load routine find it in progress and wait for it.
        // If one is already running, this queues another run.
        if (holders[file.Category] is { IsReady: false } holder)
            SetupManifest(holder.Definition, cleanInUseBundles: false);
        if (!IsOperationInProgress(LowLevelOperationType.BundleLoad, file))
            StartRoutine(WaitForLoadedBundle(Register(new(LowLevelOperationType.BundleLoad, file)), managed, emulatedDiskDelay));
    }

    public Routine? UnloadBundle(FileData file)
    {
        if (!HasWorkers(file.Category) || IsOperationInProgress(LowLevelOperationType.BundleUnload, file))
            return null;
        if (FindLoaded(file) is { } record)
            return UnloadBundles(file.Category, [record]);
        NotifyWorkers(file.Category, worker => worker.OnOperatorUnloadAssetBundleFailed(file.BundleName));
        return null;
    }

    public Routine? UnloadBundles(string category, List<BundleData> records)
    {
        // Changes the caller's list. The routine then reads that list across frames, so altering
        // it later would break the enumeration.
        records.RemoveAll(record => IsOperationInProgress(LowLevelOperationType.BundleUnload, record.Data));
        return records.Count > 0 && HasWorkers(category) ? StartRoutine(WaitForUnloadedBundles(records)) : null;
    }

    /// <summary>Unloads a bundle at once and without a callback, unless it is being loaded or unloaded.</summary>
    public bool ForceSafeUnloadBundle(FileData file) => !IsOperationInProgress(LowLevelOperationType.BundleLoad, file)
        && !IsOperationInProgress(LowLevelOperationType.BundleUnload, file) && RemoveLoadedBundle(file);

    bool RemoveLoadedBundle(FileData file)
    {
        if (FindLoaded(file) is not { } record)
            return false;
        record.Bundle.Unload();
        return bundles.Remove(record);
    }

    IEnumerator WaitForLoadedBundle(LowLevelBundleOperation operation, bool managed, float delay)
    {
        var file = operation.Data;
        while (IsOperationInProgress(LowLevelOperationType.BundleUnload, file) && !operation.aborted)
            yield return null;
        // The limit also ends a circle: a set-up can unload changed bundles, and such an unload
        // waits for a running load of the same file.
        for (var waited = 0f; IsSettingUp(file.Category) && !operation.aborted && waited < ManifestInitCheckMaxSeconds; waited += Time.Delta)
            yield return null;

        var record = FindLoaded(file);
        var isReady = holders[file.Category].IsReady && !operation.aborted;
        var bundle = isReady ? record?.Bundle : null;
        if (isReady && bundle is null && VXAssetBundlesCaching.BundleExists(file))
        {
            if (delay > 0)
                yield return Wait.Seconds(delay);
            var opening = Bundle.OpenLater(VXAssetBundlesCaching.GetBundlePath(file), VXAssetBundlesCaching.GetLocalHashInRam(file));
            yield return Follow(opening, operation, 0, managed ? 0.5f : 1);
            bundle = opening.Result;
        }

        yield return VXDownloader.WaitWhileIsPaused(operation);
        // Scenes come first because they need no asset loading, even when managed. A managed
        // request reuses only content from an earlier managed load; for a bundle held unmanaged
        // the cast gives null, and the assets are loaded next.
        AssetBundleLoadedData? loaded = bundle switch
        {
            null => null,
            { ScenePaths: [_, ..] scenes } => new SceneBundleLoadedData(scenes),
            _ when managed => record?.LoadedData as ContentBundleLoadedData,
            _ => record?.LoadedData ?? new UnmanagedBundleLoadedData(bundle),
        };
        if (bundle is not null && loaded is null && !operation.aborted)
        {
            var loading = bundle.LoadAllLater();
            yield return Follow(loading, operation, 0.5f, 1);
            yield return VXDownloader.WaitWhileIsPaused(operation);
            loaded = loading.Result is [_, ..] assets ? new ContentBundleLoadedData(assets) : null;
        }

        ReportLoad(operation, bundle, loaded);
    }

    /// <summary>
    /// Maps the job's progress onto a part of the operation: between 0.5 and 1, a job at 0.4 shows
    /// 0.7. An abort does not stop the job; the caller handles it afterwards.
    /// </summary>
    static IEnumerator Follow<T>(Job<T> job, FileOperation operation, float from, float to) where T : class
    {
        while (!job.IsDone)
        {
            operation.progress = from + (to - from) * job.Progress;
            yield return null;
        }

        operation.progress = to;
    }

    void ReportLoad(LowLevelBundleOperation operation, Bundle? bundle, AssetBundleLoadedData? loaded)
    {
        var file = operation.Data;
        // Removed before the callbacks, so that a worker can request the same file again from
        // within them.
        operations.Remove(operation);
        if (operation.aborted)
        {
            bundle?.Unload();
            RemoveLoadedBundle(file);
            NotifyWorkers(file.Category, worker => worker.OnOperatorLoadAssetBundleAborted(file.BundleName));
        }
        else if (bundle is null || loaded is null)
        {
            // A bundle opened by this load has no record yet and would stay in memory unreachable;
            // one with a record remains in use.
            if (!IsInRam(file))
                bundle?.Unload();
            NotifyWorkers(file.Category, worker => worker.OnOperatorLoadAssetBundleFailed(file.BundleName));
        }
        else
        {
            if (!IsInRam(file))
                bundles.Add(new BundleData(file, bundle, loaded));
            lastUnloadTime = null;
            VXAssetBundlesCaching.UpdateUnixTimeStamp(file);
            NotifyWorkers(file.Category, worker => worker.OnOperatorLoadAssetBundleCompleted(file.BundleName, loaded));
        }
    }

    IEnumerator WaitForUnloadedBundles(List<BundleData> records)
    {
        foreach (var file in records.Select(record => record.Data))
        {
            var operation = Register(new(LowLevelOperationType.BundleUnload, file));
            while (IsOperationInProgress(LowLevelOperationType.BundleLoad, file) && !operation.aborted)
                yield return null;
            var began = Time.Now;
            // With a threshold of 0.25 and a last unload time of 10, the wait ends once the clock
            // reaches 10.25.
            while (IsInRam(file) && !operation.aborted && Time.Now - lastUnloadTime < VXAssetBundlesConfigurationData.UnloadThreshold)
                yield return null;
            yield return VXDownloader.WaitWhileIsPaused(operation);

            operations.Remove(operation);
            if (operation.aborted)
                NotifyWorkers(file.Category, worker => worker.OnOperatorUnloadAssetBundleAborted(file.BundleName));
            else if (!RemoveLoadedBundle(file))
                NotifyWorkers(file.Category, worker => worker.OnOperatorUnloadAssetBundleFailed(file.BundleName));
            else
            {
                lastUnloadTime = began;
                NotifyWorkers(file.Category, worker => worker.OnOperatorUnloadAssetBundleCompleted(file.BundleName));
            }
        }
    }
}

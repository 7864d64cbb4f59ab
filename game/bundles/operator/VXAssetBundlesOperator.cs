using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>
/// Does the file, network and memory work of all bundle managers. Each operation reports exactly once, to all workers of its category.
/// </summary>
sealed partial class VXAssetBundlesOperator : Component
{
    readonly Dictionary<string, CategoryDataHolder> holders = [];
    readonly List<LowLevelBundleOperation> operations = [];
    readonly List<BundleData> bundles = [];
    bool isInPause;

    public static VXAssetBundlesOperator? Instance => field.Alive() ? field : field = World.Find<VXAssetBundlesOperator>();

    public bool IsInCache(FileData file, bool checkIfIsUpToDate) => VXAssetBundlesCaching.BundleExists(file)
        && (!checkIfIsUpToDate || (GetRemoteBundleHash(file) is { } hash && hash == VXAssetBundlesCaching.GetLocalHashInRam(file)));

    public bool IsInRam(FileData file) => FindLoaded(file) is not null;

    public LowLevelBundleOperation? GetOperation(LowLevelOperationType type, FileData file) =>
        operations.Find(operation => operation.Type == type && operation.Data == file);

    public bool IsOperationInProgress(LowLevelOperationType type, FileData file) => GetOperation(type, file) is not null;

    public float GetOperationProgress(LowLevelOperationType type, FileData file) => GetOperation(type, file)?.progress ?? 0;

    /// <summary>The operation notices at its next step, and then reports that it was aborted.</summary>
    public void Abort(LowLevelOperationType type, FileData file)
    {
        foreach (var operation in operations.Concat(pendingDownloads.Select(pending => pending.Operation)))
            if (operation.Type == type && operation.Data == file)
                operation.aborted = true;
    }

    /// <summary>Deletes a bundle from the disk cache.</summary>
    public void RemoveBundle(FileData file)
    {
        if (!HasWorkers(file.Category))
            return;
        if (VXAssetBundlesCaching.Clear(file))
            NotifyWorkers(file.Category, worker => worker.OnOperatorClearAssetBundleCompleted(file.BundleName));
        else
            NotifyWorkers(file.Category, worker => worker.OnOperatorClearAssetBundleFailed(file.BundleName));
    }

    /// <summary>Pauses the running operations. Each way to pause or resume also applies to all operations that start from now on.</summary>
    public void Pause() => SetPause(true, _ => true);

    public void Unpause() => SetPause(false, _ => true);

    public void PauseCategoryOperations(string category) => SetPause(true, operation => operation.Data.Category == category);

    public void UnpauseCategoryOperations(string category) => SetPause(false, operation => operation.Data.Category == category);

    public void PauseOperation(LowLevelOperationType type, FileData file) => SetPause(true, operation => operation == GetOperation(type, file));

    public void UnpauseOperation(LowLevelOperationType type, FileData file) => SetPause(false, operation => operation == GetOperation(type, file));

    protected override void OnFocused(bool focused)
    {
        if (!focused)
            VXAssetBundlesCaching.OnLostFocus();
    }

    // A desktop window can be closed without ever losing the focus.
    protected override void OnQuit() => VXAssetBundlesCaching.OnLostFocus();

    void SetPause(bool pause, Func<LowLevelBundleOperation, bool> applies)
    {
        foreach (var operation in operations.Where(operation => operation.IsPrimary && applies(operation)))
            operation.paused = pause;
        isInPause = pause;
    }

    LowLevelBundleOperation Register(LowLevelBundleOperation operation)
    {
        operation.paused = isInPause && operation.IsPrimary;
        operations.Add(operation);
        return operation;
    }

    BundleData? FindLoaded(FileData file) => bundles.Find(record => record.Data == file);

    bool HasWorkers(string category) => holders.GetValueOrDefault(category) is { Workers.Count: > 0 };

    void NotifyWorkers(string category, Action<VXAssetBundlesWorker> callback)
    {
        // Game code runs in these callbacks. If it throws, the operation must still end.
        foreach (var worker in holders[category].Workers.ToArray())
            Guarded.Raise(callback, worker);
    }
}

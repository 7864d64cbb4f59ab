/*
 * Brings bundles from the server, or from the files shipped with the game, into the disk cache.
 * DownloadBundle starts one routine for each accepted request, which waits for the manifest, picks
 * a source by comparing hashes, waits for a slot, makes room on the disk, and fetches and checks
 * the files. The steps share a PendingOperation: a step that fails sets its Error, and the steps
 * after it are skipped. Whatever the outcome, WaitForDownloadedBundle then takes the operation off
 * the operator's list and notifies the category's workers.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Bundles;

sealed partial class VXAssetBundlesOperator
{
    const float LongestManifestWait = 20;
    /// <summary>
    /// Measured with Time.Now, whereas the wait for the manifest adds up Time.Delta frame by frame.
    /// </summary>
    const float LongestSlotWait = 25;

    /// <summary>The downloads that wait for a free slot, oldest first.</summary>
    readonly List<PendingOperation> pendingDownloads = [];

    internal enum DownloadOperation
    {
        /// <summary>
        /// Nothing is to be copied: the cached file is current, or no hash is known at all.
        /// </summary>
        None,
        FromStreamingAssets,
        FromRemote,
    }

    /// <summary>
    /// Downloads in pendingDownloads are not counted, as they are registered only after their wait.
    /// </summary>
    bool SimultaneousDownloadLimitHasBeenReached =>
        operations.Count(operation => operation.Type == LowLevelOperationType.BundleDownload) >= VXAssetBundlesConfigurationData.SimultaneousDownloads;

    public void DownloadBundle(CategoryDefinitionData definition, string bundle, VXAssetBundlesWorker worker, float emulatedNetworkDelay)
    {
        var file = new FileData(definition.Category, bundle);
        // A request is dropped without notice if the category has no workers, or if the same file
        // is already in progress or waiting for a slot.
        if (HasWorkers(file.Category) && !IsOperationInProgress(LowLevelOperationType.BundleDownload, file)
            && !pendingDownloads.Exists(pending => pending.Operation.Data == file))
            StartRoutine(WaitForDownloadedBundle(definition, new(new(LowLevelOperationType.BundleDownload, file), worker), emulatedNetworkDelay));
    }

    /// <summary>Decides where a bundle comes from. The copy shipped with the game is preferred while it is current.</summary>
    internal static DownloadOperation CompareHashes(string? local, string? remote, string? streaming)
    {
        // The server's hash decides, and the shipped one stands in only if there is none. With
        // local A and remote B, a shipped B is copied, but a shipped A leads to a download. With
        // local A and remote A, nothing is done, whatever was shipped.
        var wanted = remote ?? streaming;
        if (wanted is null || wanted == local)
            return DownloadOperation.None;
        return wanted == streaming ? DownloadOperation.FromStreamingAssets : DownloadOperation.FromRemote;
    }

    static string GetRemoteBundlePath(CategoryDefinitionData definition, string bundle) => $"{definition.AbsolutePath}/{bundle}";

    static string GetStreamingAssetsBundlePath(FileData file) =>
        Path.Combine(Files.Shipped, VXAssetBundlesConfigurationData.RootFolderName, file.Category, file.BundleName);

    IEnumerator WaitForDownloadedBundle(CategoryDefinitionData definition, PendingOperation download, float delay)
    {
        var (operation, file) = (download.Operation, download.Operation.Data);
        yield return Download(definition, download, delay);
        // Holds back the result while the operation is paused, so workers are not notified during
        // a pause.
        yield return VXDownloader.WaitWhileIsPaused(operation);
        // Removed before the workers are notified, so a worker that asks for its next download in
        // the callback finds the slot free.
        operations.Remove(operation);
        NotifyWorkers(file.Category, download.Error switch
        {
            null => worker => worker.OnOperatorDownloadCompleted(file.BundleName),
            ErrorReason.Aborted => worker => worker.OnOperatorDownloadAborted(file.BundleName),
            { } reason => worker => worker.OnOperatorDownloadFailed(file.BundleName, reason),
        });
    }

    IEnumerator Download(CategoryDefinitionData definition, PendingOperation download, float delay)
    {
        var file = download.Operation.Data;
        if (holders[file.Category].IsOffline)
            download.Error = ErrorReason.IsOffline;
        else if (VXAssetBundlesCaching.GetBundlePath(file).Length == 0)
            download.Error = ErrorReason.InternalError;
        else
            yield return WaitWhileSettingUp(download);
        // Ends only this routine; the caller still reports the error.
        if (download.Error is not null)
            yield break;

        var shipped = GetStreamingAssetsBundlePath(file);
        // Read only after the wait, because the manifest may not be there before the set-up has
        // ended.
        var remoteHash = GetRemoteBundleHash(file);
        var streamingHash = VXAssetBundlesManifestUtils.GetBundleHashFromManifestPath(shipped + VXAssetBundlesCaching.ManifestExtension);
        var copy = CompareHashes(LoadLocalHash(file), remoteHash, streamingHash);
        if (copy == DownloadOperation.None)
        {
            // Either the cached file is current, or there is no such bundle.
            download.Error = (remoteHash ?? streamingHash) is null ? ErrorReason.InternalError : null;
            yield break;
        }

        // Both sources become addresses, so the later steps treat them alike. The prefix is what
        // GetSystemPath recognizes a shipped file by.
        var source = copy == DownloadOperation.FromRemote
            ? GetRemoteBundlePath(definition, file.BundleName)
            : VXAssetBundlesConfigurationData.SystemPathPrefix + shipped;
        yield return WaitForSlot(download);
        // Also reached after a timeout or an abort in the queue; the caller removes the operation
        // in each case.
        Register(download.Operation);
        if (download.Error is null && delay > 0)
            yield return Wait.Seconds(delay);
        if (download.Error is null)
            yield return MakeRoom(download, source);
        if (download.Error is null)
            yield return PerformDownload(download, source);
    }

    /// <summary>
    /// Tries the hash in memory, then the stored record, then a record newly made from the
    /// manifest. If all fail, the result is null, and CompareHashes treats the bundle as not
    /// cached.
    /// </summary>
    static string? LoadLocalHash(FileData file)
    {
        if (!VXAssetBundlesCaching.BundleExists(file))
            return null;
        return VXAssetBundlesCaching.GetLocalHashInRam(file) ?? VXAssetBundlesCaching.LoadLocalHashFromCacheFile(file) ?? CreateRecord(file);
    }

    /// <summary>
    /// The hash is read back from the new record, so a result other than null shows that the record
    /// can be read. PerformDownload relies on this.
    /// </summary>
    static string? CreateRecord(FileData file) =>
        VXAssetBundlesCaching.GenerateCacheFileFromManifest(file) ? VXAssetBundlesCaching.LoadLocalHashFromCacheFile(file) : null;

    IEnumerator WaitWhileSettingUp(PendingOperation download)
    {
        var category = download.Operation.Data.Category;
        for (var waited = 0f; IsSettingUp(category) && waited <= LongestManifestWait; waited += Time.Delta)
            yield return null;
        // The loop ends by success or by time, so the state is asked again. A set-up that ended
        // without a manifest is an error too, as there would be no hash to compare.
        if (IsSettingUp(category) || GetManifest(category) is null)
            download.Error = ErrorReason.InternalError;
    }

    IEnumerator WaitForSlot(PendingOperation download)
    {
        // A free slot is taken at once, without joining the queue.
        if (!SimultaneousDownloadLimitHasBeenReached)
            yield break;
        pendingDownloads.Add(download);
        yield return Wait.EndOfFrame;
        // Checks once per frame. A timeout or an abort sets Error, while the break leaves it null,
        // which means that the slot is won. OrderBy keeps the order of equals: among importance
        // levels 1, 3 and 3, the later 3 goes first.
        for (var since = Time.Now; download.Error is null;)
        {
            if (Time.Now - since > LongestSlotWait)
                download.Error = ErrorReason.Timeout;
            else if (download.Operation.aborted)
                download.Error = ErrorReason.Aborted;
            // Among equally important downloads, the newest goes first.
            else if (!SimultaneousDownloadLimitHasBeenReached && pendingDownloads.OrderBy(pending => pending.Worker.ImportanceLevel).Last() == download)
                break;
            else
                yield return null;
        }

        // Needed on every way out of the loop: an entry left behind could stay last in the order
        // and hold back the others, and DownloadBundle would refuse the file.
        pendingDownloads.Remove(download);
    }

    static IEnumerator MakeRoom(PendingOperation download, string source)
    {
        // Above the threshold, the sizes are not looked up at all.
        if (VXAssetBundlesDiskUtils.HaveEnoughFreeDiskSpace(VXAssetBundlesConfigurationData.ThresholdToRequestSizeBeforeDownloadingBundle))
            yield break;
        var needed = 0L;
        foreach (var path in new[] { source, source + VXAssetBundlesCaching.ManifestExtension })
        {
            yield return WaitForFileSize(path, (length, error) =>
            {
                needed += length;
                // A length below 1 is an error even if none was reported, since the sum would then
                // be meaningless.
                download.Error = error ?? (length < 1 ? ErrorReason.InternalError : null);
            });
            if (download.Error is not null)
                yield break;
        }

        if (VXAssetBundlesDiskUtils.HaveEnoughFreeDiskSpace(needed))
            yield break;
        // Cached data is cleaned up only if the exact size does not fit either.
        if (!VXAssetBundlesCaching.CleanUpEnoughDiskSpace(needed))
            download.Error = ErrorReason.InsufficientSpace;
        yield return Wait.EndOfFrame;
    }

    IEnumerator PerformDownload(PendingOperation download, string source)
    {
        var file = download.Operation.Data;
        var local = VXAssetBundlesCaching.GetBundlePath(file);
        // The manifest keeps a temporary name until the bundle has been checked, so an unchecked
        // download never leaves one under the final name.
        var temporary = local + VXAssetBundlesCaching.TemporaryManifestExtension;
        // The old record goes too: after a crash, it would otherwise describe the new file.
        if (!VXAssetBundlesCaching.Clear(file))
        {
            download.Error = ErrorReason.InternalError;
            yield break;
        }

        // The manifest comes first, because the bundle is checked against its hash. Only the
        // bundle's transfer is tied to the operation.
        yield return WaitForDownloadedFile(temporary, source + VXAssetBundlesCaching.ManifestExtension, error => download.Error = error);
        if (download.Error is null)
            yield return WaitForDownloadedFile(local, source, error => download.Error = error, download.Operation);
        // The order of these conditions matters: the manifest is moved only if the bundle is
        // intact, and the record is made only after the move.
        if (download.Error is null && !(GetRemoteBundleHash(file) is not null && IsIntact(local, temporary)
            && Files.Move(temporary, local + VXAssetBundlesCaching.ManifestExtension) && CreateRecord(file) is not null))
            download.Error = ErrorReason.InternalError;
        if (download.Error is null)
            yield break;
        // Reached only after an error. Both files are removed, so a partial bundle is not taken
        // for a cached one.
        Files.Delete(temporary);
        VXAssetBundlesCaching.Clear(file);
    }

    /// <summary>
    /// Reads the whole bundle into memory; a file that cannot be read counts as damaged.
    /// </summary>
    static bool IsIntact(string bundle, string manifest) =>
        Files.Read(bundle) is { } bytes && BundleHash.Matches(bytes, VXAssetBundlesManifestUtils.GetBundleHashFromManifestPath(manifest));

    static IEnumerator WaitForDownloadedFile(string local, string remote, Action<ErrorReason?> ended, FileOperation? operation = null)
    {
        // A missing shipped file is reported at once. For a server address the path is null, and
        // the downloader finds out.
        if (GetSystemPath(remote) is { } path && !File.Exists(path))
            ended(ErrorReason.InternalError);
        else
            yield return VXDownloader.WaitForDownloadedFile(local, remote, ended, operation: operation);
    }

    /// <summary>
    /// Calls back exactly once on each path, which the sum in MakeRoom depends on.
    /// </summary>
    static IEnumerator WaitForFileSize(string address, Action<long, ErrorReason?> ended)
    {
        if (GetSystemPath(address) is { } path)
        {
            var info = new FileInfo(path);
            ended(info.Exists ? info.Length : -1, info.Exists ? null : ErrorReason.InternalError);
            yield break;
        }

        // A HEAD request returns the length without the content.
        var call = HttpCall.Head(address).Send();
        var limit = VXAssetBundlesConfigurationData.SizeRequestMaxSeconds;
        // A limit of zero or less means waiting without limit.
        for (var waited = 0f; !call.IsDone && (limit <= 0 || waited < limit); waited += Time.Delta)
            yield return null;
        // Stops a call that ran out of time, which is then reported as a network error.
        call.Abort();
        ended(call.Length, call is { Succeeded: true, Status: 200 } ? null : ErrorReason.NetworkError);
    }

    /// <summary>The file that a "file://" address names; null for any other address.</summary>
    static string? GetSystemPath(string address) => address.StartsWith(VXAssetBundlesConfigurationData.SystemPathPrefix, StringComparison.Ordinal)
        ? address[VXAssetBundlesConfigurationData.SystemPathPrefix.Length..]
        : null;

    /// <summary>
    /// Carries one download through all steps. Iterators cannot have ref or out parameters, so the
    /// steps report through Error on this shared object, where null at the end means success.
    /// </summary>
    sealed class PendingOperation(LowLevelBundleOperation operation, VXAssetBundlesWorker worker)
    {
        public LowLevelBundleOperation Operation => operation;

        public VXAssetBundlesWorker Worker => worker;

        public ErrorReason? Error { get; set; }
    }
}

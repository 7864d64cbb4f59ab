using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// Downloads a file to disk atomically. A second request for a path that is already being downloaded is notified when that
/// download ends.
/// </summary>
public static class VXDownloader
{
    const int DefaultAttempts = 3;

    /// <summary>Timeouts in seconds: until the first data arrives, and between later data.</summary>
    const float StartTimeout = 12;
    const float StallTimeout = 7;

    static readonly List<DownloadOperation> ongoingOperations = [];
    static Runner? runner;

    static VXDownloader() => Statics.OnReset(() =>
    {
        ongoingOperations.Clear();
        runner = null;
    });

    /// <summary>
    /// Returns a routine for the caller to run. <paramref name="callback"/> receives null on success; on failure
    /// <paramref name="failed"/> is called before it.
    /// </summary>
    public static IEnumerator WaitForDownloadedFile(
        string? localPath, string? remotePath, Action<ErrorReason?>? callback, Action? failed = null, FileOperation? operation = null,
        int attempts = -1)
    {
        if (string.IsNullOrEmpty(localPath) || string.IsNullOrEmpty(remotePath))
        {
            callback?.Invoke(ErrorReason.InternalError);
            yield break;
        }

        if (ongoingOperations.Find(o => o.LocalPath == localPath) is { } ongoing)
        {
            ongoing.Failed += failed;
            ongoing.Ended += callback;
            yield break;
        }

        var own = new DownloadOperation(localPath, operation ?? new FileOperation()) { Failed = failed, Ended = callback };
        ongoingOperations.Add(own);
        if (!runner.Alive())
        {
            runner = Node.Make("downloader").Add<Runner>();
            World.Keep(runner.Node);
        }

        yield return runner.StartRoutine(Run(own, remotePath, attempts < 1 ? DefaultAttempts : attempts));
    }

    public static bool IsPaused([NotNullWhen(true)] FileOperation? operation) => operation is { paused: true };

    public static IEnumerator WaitWhileIsPaused(FileOperation? operation)
    {
        while (IsPaused(operation))
            yield return null;
    }

    /// <summary>Appends a random query, which bypasses HTTP caches.</summary>
    public static string AddNoCache(string address) => $"{address}?p={Chance.Int(0, 999_999_999)}";

    /// <summary>Classifies a finished request; null means success.</summary>
    public static ErrorReason? GetHttpError(HttpCall? call) => call switch
    {
        { Succeeded: true } => null,
        { Problem: HttpProblem.File } => ErrorReason.IOException,
        { Problem: HttpProblem.Address or HttpProblem.TooLong } or { Status: >= 400 and < 500 } => ErrorReason.InternalError,
        _ => ErrorReason.NetworkError,
    };

    static IEnumerator Run(DownloadOperation own, string remotePath, int attempts)
    {
        yield return Download(own, remotePath, attempts);
        ongoingOperations.Remove(own);
        if (own.Result != ErrorReason.Aborted)
            yield return WaitWhileIsPaused(own.Operation);
        if (own.Result is not null)
            Guarded.Raise(own.Failed);
        Guarded.Raise(own.Ended, own.Result);
    }

    static IEnumerator Download(DownloadOperation own, string remotePath, int attempts)
    {
        if (!Uri.TryCreate(remotePath, UriKind.Absolute, out var address))
        {
            own.Result = ErrorReason.InternalError;
            yield break;
        }

        yield return WaitWhileIsPaused(own.Operation);
        if (address.IsFile)
        {
            own.Result = Files.Read(address.LocalPath) is { } bytes && Files.Write(own.LocalPath, bytes) ? null : ErrorReason.IOException;
            yield break;
        }

        for (var attempt = 0; attempt < attempts; attempt++)
        {
            var call = HttpCall.Get(AddNoCache(remotePath));
            call.Headers["Cache-Control"] = "max-age=0, no-cache, no-store";
            call.Headers["Pragma"] = "no-cache";
            call.IntoFile = own.LocalPath;
            call.Send();
            yield return Watch(call, own);
            // A retry would not help after a timeout, a disk error or an endless file.
            if (own.Result is null or ErrorReason.Aborted or ErrorReason.Timeout or ErrorReason.IOException || call.Problem == HttpProblem.TooLong)
                yield break;
        }
    }

    /// <summary>Waits for a call to end, and aborts it if it stalls.</summary>
    static IEnumerator Watch(HttpCall call, DownloadOperation own)
    {
        var stall = 0f;
        var seen = 0f;
        while (!call.IsDone)
        {
            yield return null;
            own.Operation.progress = call.Progress;
            stall = call.Progress > seen ? 0 : stall + Time.Delta;
            seen = call.Progress;
            var isLate = stall >= (seen > 0 ? StallTimeout : StartTimeout);
            if (call.IsDone || !(own.Operation.aborted || isLate))
                continue;
            call.Abort();
            own.Result = own.Operation.aborted ? ErrorReason.Aborted : ErrorReason.Timeout;
            yield break;
        }

        own.Result = GetHttpError(call);
    }

    /// <summary>Runs the transfers, so that one ends and notifies everybody even if the routine that began it is stopped.</summary>
    sealed class Runner : Component;

    sealed class DownloadOperation(string localPath, FileOperation operation)
    {
        public string LocalPath => localPath;

        public FileOperation Operation => operation;

        public Action? Failed { get; set; }

        public Action<ErrorReason?>? Ended { get; set; }

        public ErrorReason? Result { get; set; }
    }
}

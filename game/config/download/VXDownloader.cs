using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// Fetches a file to a place on the disk. The file appears there whole or not at all. Whoever asks for a place that is
/// being filled already hears of that download's end.
/// </summary>
public static class VXDownloader
{
    const int DefaultAttempts = 3;

    /// <summary>Seconds until something must have come, and until more must come.</summary>
    const float LongestStart = 12;
    const float LongestStall = 7;

    static readonly List<DownloadOperation> ongoingOperations = [];

    static VXDownloader() => Statics.OnReset(ongoingOperations.Clear);

    /// <summary>
    /// A routine for the caller to run. The callback gets none when the file is there; the other action is called before
    /// it when there is none.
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
        yield return Download(own, remotePath, attempts < 1 ? DefaultAttempts : attempts);
        ongoingOperations.Remove(own);
        if (own.Result != ErrorReason.Aborted)
            yield return WaitWhileIsPaused(own.Operation);
        if (own.Result is not null)
            own.Failed?.Invoke();
        own.Ended?.Invoke(own.Result);
    }

    public static bool IsPaused([NotNullWhen(true)] FileOperation? operation) => operation is { paused: true };

    public static IEnumerator WaitWhileIsPaused(FileOperation? operation)
    {
        while (IsPaused(operation))
            yield return null;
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
            // Nobody on the way may answer with what it has kept.
            var call = HttpCall.Get($"{remotePath}?p={Chance.Int(0, 999_999_999)}");
            call.Headers["Cache-Control"] = "max-age=0, no-cache, no-store";
            call.Headers["Pragma"] = "no-cache";
            call.IntoFile = own.LocalPath;
            call.Send();
            yield return Watch(call, own);
            // Another attempt would meet the same standstill or the same disk.
            if (own.Result is null or ErrorReason.Aborted or ErrorReason.Timeout or ErrorReason.IOException)
                yield break;
        }
    }

    /// <summary>Waits for the end of a call, and gives it up when it stands still.</summary>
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
            var isLate = stall >= (seen > 0 ? LongestStall : LongestStart);
            if (!own.Operation.aborted && !isLate)
                continue;
            call.Abort();
            own.Result = own.Operation.aborted ? ErrorReason.Aborted : ErrorReason.Timeout;
            yield break;
        }

        own.Result = call switch
        {
            { Succeeded: true } => null,
            { Problem: HttpProblem.File } => ErrorReason.IOException,
            { Problem: HttpProblem.Address } or { Status: >= 400 and < 500 } => ErrorReason.InternalError,
            _ => ErrorReason.NetworkError,
        };
    }

    sealed class DownloadOperation(string localPath, FileOperation operation)
    {
        public string LocalPath => localPath;

        public FileOperation Operation => operation;

        public Action? Failed { get; set; }

        public Action<ErrorReason?>? Ended { get; set; }

        public ErrorReason? Result { get; set; }
    }
}

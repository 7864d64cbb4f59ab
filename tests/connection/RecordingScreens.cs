/*
 * Records the connection screens that the game opens, closes or refreshes as short phrases, so
 * that a test can compare the whole sequence with one string. Recorded calls append to seen, and
 * Take joins and then clears it. RefreshPopups leaves no trace.
 */
using Gridora.Connection;

namespace Gridora.Tests.Connection;

public sealed class RecordingScreens : IConnectionScreens
{
    readonly List<string> seen = [];

    public bool IsLoginShown { get; set; }

    public void OpenWaitingForReconnectionPopup() => seen.Add("waiting");

    public void CloseWaitingForReconnectionPopup() => seen.Add("no waiting");

    public void OpenCantConnectPopup() => seen.Add("can't connect");

    public void CloseCantConnectPopup() => seen.Add("connect again");

    public void OpenHardUpdateGamePopup() => seen.Add("too old");

    public void RefreshCurrentPage() => seen.Add("refresh page");

    public void RefreshPopups() { }

    public void TryToOpenAppLink() => seen.Add("follow link");

    /// <summary>The calls recorded since the last <see cref="Take"/>, without consecutive duplicates.</summary>
    public string Take()
    {
        // Only direct neighbours are compared: waiting, waiting, no waiting, waiting gives
        // "waiting, no waiting, waiting".
        var taken = string.Join(", ", seen.Where((what, i) => i == 0 || seen[i - 1] != what));
        seen.Clear();
        return taken;
    }
}

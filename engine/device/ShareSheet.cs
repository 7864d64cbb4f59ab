namespace Gridora.Engine;

/// <summary>Hands a link on to friends. A desktop has no sheet of apps for that: the link goes to the clipboard.</summary>
public static class ShareSheet
{
    /// <summary>Copies the link. The callback comes later, never inside this call.</summary>
    public static void Open(string link, Action closed)
    {
        Input.Clipboard = link;
        App.Post(closed);
    }
}

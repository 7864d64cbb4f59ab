namespace Gridora.Engine;

/// <summary>Shares a link. A desktop has no share sheet, so the link is copied to the clipboard.</summary>
public static class ShareSheet
{
    /// <summary>Copies the link. The callback is invoked later, never synchronously.</summary>
    public static void Open(string link, Action closed)
    {
        Input.Clipboard = link;
        App.Post(closed);
    }
}

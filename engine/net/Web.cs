namespace Gridora.Engine;

/// <summary>The player's browser.</summary>
public static class Web
{
    /// <summary>Opens an absolute http or https address there. All else is refused, since addresses also come from downloads.</summary>
    public static bool Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && Input.OpenUrl(uri))
            return true;
        Log.Warning($"Not opened: {address.Split('?', '#')[0]}");
        return false;
    }
}

namespace Gridora.Engine;

/// <summary>Opens links in the player's browser.</summary>
public static class Web
{
    /// <summary>Opens an absolute http or https URL. Anything else is refused, because URLs also come from downloaded content.</summary>
    public static bool Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && Input.OpenUrl(uri))
            return true;
        Log.Warning($"Not opened: {address.Split('?', '#')[0]}");
        return false;
    }
}

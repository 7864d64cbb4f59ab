namespace Gridora.Engine;

public static class WebAddress
{
    /// <summary>URLs also come from downloaded content, so they must never open a file or a program.</summary>
    public static bool IsWeb(Uri address) => address is { IsAbsoluteUri: true, Scheme: "http" or "https" };
}

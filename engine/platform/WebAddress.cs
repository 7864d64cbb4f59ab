namespace Gridora.Engine;

static class WebAddress
{
    /// <summary>Addresses also come from downloaded texts: a file or a program must never be opened by one.</summary>
    public static bool IsWeb(Uri address) => address is { IsAbsoluteUri: true, Scheme: "http" or "https" };
}

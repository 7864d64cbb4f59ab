using Gridora.Engine;

namespace Gridora.Core;

public static class Webpage
{
    /// <summary>Opens an http or https address in the player's browser.</summary>
    public static void OpenWebpage(string address) => Web.Open(address);
}

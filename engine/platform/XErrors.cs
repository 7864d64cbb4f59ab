using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gridora.Engine;

/// <summary>
/// Errors reported by the X server. The X library ends the process at the first one, even if it only means that OpenGL can't be used. SDL
/// checks the results of its calls, so the game can go on.
/// </summary>
static unsafe partial class XErrors
{
    internal static void Ignore() => _ = SetHandler(&OnError);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnError(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}

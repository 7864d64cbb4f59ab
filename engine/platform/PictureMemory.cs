using System.Runtime.InteropServices;

namespace Gridora.Engine;

/// <summary>
/// Tunes malloc to keep the memory of large images for reuse. Getting a full-screen buffer from the system takes longer than drawing it,
/// and every page that opens needs some.
/// </summary>
static partial class PictureMemory
{
    const int TrimThreshold = -1;
    const int MappingThreshold = -3;

    internal static void Keep()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = SetOption(TrimThreshold, 64 << 20);
            _ = SetOption(MappingThreshold, 32 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // C libraries other than glibc may lack mallopt.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}

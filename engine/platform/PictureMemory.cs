using System.Runtime.InteropServices;

namespace Gridora.Engine;

/// <summary>
/// Lets the C library keep the memory of large pictures for the next ones. To ask the system for that of a whole page takes
/// longer than to draw it, and each page that opens needs some.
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
            // Other C libraries than the usual one have no such option.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}

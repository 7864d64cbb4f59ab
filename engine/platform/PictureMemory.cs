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
    const int KeptFreeBytes = 4 << 20;

    internal static void Keep() => WithGlibc(() =>
    {
        _ = SetOption(TrimThreshold, 64 << 20);
        _ = SetOption(MappingThreshold, 32 << 20);
    });

    /// <summary>Returns free pages to the system, on a background thread. Freed images leave gaps that malloc would keep for ever.</summary>
    internal static void ReleaseUnused() => Task.Run(() => WithGlibc(() => _ = Trim(KeptFreeBytes)));

    static void WithGlibc(Action call)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            call();
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries may lack these functions.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keptFree);
}

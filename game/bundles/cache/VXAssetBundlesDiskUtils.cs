/*
 * Tells whether a number of bytes fits on the drive, taking the free space from Files or from the
 * override.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

public static class VXAssetBundlesDiskUtils
{
    static VXAssetBundlesDiskUtils() => Statics.OnReset(() => FreeSpaceOverride = null);

    /// <summary>Replaces the drive's free space, to simulate a full disk.</summary>
    public static Func<long>? FreeSpaceOverride { get; set; }

    public static long GetAvailableBytes()
    {
        var bytes = FreeSpaceOverride?.Invoke() ?? Files.FreeSpace;
        if (bytes <= 0)
            Log.Error("DiskUtils.CheckAvailableSpace() is less than 0!\n");
        return Math.Max(0, bytes);
    }

    /// <summary>
    /// A need below 1 byte passes without a look at the drive. Needing 5000 bytes with a margin of
    /// 1000 requires 5000 + 1,024,000 = 1,029,000 free bytes.
    /// </summary>
    public static bool HaveEnoughFreeDiskSpace(long neededBytes, int marginKilobytes = 0) =>
        neededBytes < 1 || GetAvailableBytes() >= neededBytes + marginKilobytes * 1024L;
}

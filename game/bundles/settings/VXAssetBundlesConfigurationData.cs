using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>The settings that all bundle categories share.</summary>
public static class VXAssetBundlesConfigurationData
{
    public const string RootFolderName = "AssetBundles";
    public const string SystemPathPrefix = "file://";

    /// <summary>With fewer free bytes than this, the size of a bundle is requested before it is downloaded.</summary>
    public const int ThresholdToRequestSizeBeforeDownloadingBundle = 300_000;

    static VXAssetBundlesConfigurationData()
    {
        Reset();
        Statics.OnReset(Reset);
    }

    /// <summary>The limit over all categories.</summary>
    public static int SimultaneousDownloads { get; set => field = Math.Max(1, value); }

    /// <summary>0 or less waits without a limit.</summary>
    public static float SizeRequestMaxSeconds { get; set; }

    /// <summary>The minimum number of seconds between two unloads.</summary>
    public static float UnloadThreshold { get; set; }

    /// <summary>Whether the stored manifest is used when the server does not deliver one.</summary>
    public static bool OfflineModeIsEnabled { get; set; }

    static void Reset() => (SimultaneousDownloads, SizeRequestMaxSeconds, UnloadThreshold, OfflineModeIsEnabled) = (5, 10, 0.25f, true);
}

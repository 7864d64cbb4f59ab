/*
 * Tells running operations apart; all but ManifestInitialization count as primary.
 */
namespace Gridora.Bundles;

public enum LowLevelOperationType
{
    BundleDownload,
    BundleLoad,
    BundleUnload,
    ManifestInitialization,
}

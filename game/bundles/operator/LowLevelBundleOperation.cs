using Gridora.Config;

namespace Gridora.Bundles;

/// <summary>A running download, load, unload or manifest set-up.</summary>
sealed class LowLevelBundleOperation(LowLevelOperationType type, FileData data) : FileOperation
{
    public LowLevelOperationType Type => type;

    public FileData Data => data;

    /// <summary>Primary operations can be paused, and a manifest set-up waits for them.</summary>
    public bool IsPrimary => type != LowLevelOperationType.ManifestInitialization;
}

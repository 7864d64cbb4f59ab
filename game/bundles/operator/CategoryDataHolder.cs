using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>The operator's state of one category.</summary>
sealed class CategoryDataHolder(CategoryDefinitionData definition)
{
    public List<VXAssetBundlesWorker> Workers { get; } = [];

    public CategoryDefinitionData Definition { get; set; } = definition;

    public BundleManifest? Manifest { get; set; }

    public bool IsReady { get; set; }

    /// <summary>The manifest is the stored one, because the server delivered none. Nothing is downloaded meanwhile.</summary>
    public bool IsOffline { get; set; }

    /// <summary>Set if a refresh was requested during a set-up: whether it has to unload the changed bundles.</summary>
    public bool? PendingCleanInUseBundles { get; set; }
}

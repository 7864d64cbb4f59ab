using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Bundles;

/// <summary>What all bundle categories share. Listed before the features that have one.</summary>
public sealed class BundlesFeature : Feature
{
    protected override void AddObjects(Node node)
    {
        node.Add<VXAssetBundlesOperator>();
        node.Child("categories").Add<VXAssetBundlesCategoriesHandler>();
        node.AddModule<AssetBundlesUpdateManager>();
    }
}

/*
 * Puts the loaded material on the node's image, if there is one.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

public sealed class ImageMaterialAssetComponent : AssetComponent<Material>
{
    protected override void OnAssetSuccessfullyLoaded(Material asset) => Get<Image>()?.Material = asset;
}

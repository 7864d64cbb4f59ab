/*
 * Puts the loaded sprite on the node's image, if any.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

public sealed class SpriteAssetComponent : AssetComponent<Sprite>
{
    protected override void OnAssetSuccessfullyLoaded(Sprite asset) => Get<Image>()?.Sprite = asset;
}

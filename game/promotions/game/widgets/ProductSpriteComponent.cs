/*
 * Looks up the catalogue row of a product id and puts its picture into the image on the same node,
 * each time it is enabled or reloaded. Set data may change the id before that.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Shows a catalogue item's picture in the image on its node.</summary>
public sealed class ProductSpriteComponent : ReloadableComponent, IPromoSetTarget
{
    public string productId = "NOT SET";

    public void SetProductId(string id) => productId = id;

    public void SetStringValues(string id)
    {
        SetProductId(id);
        ReloadComponent();
    }

    public bool ApplySetOperation(string methodName, object value)
    {
        if (methodName is not (nameof(SetProductId) or nameof(SetStringValues)) || value is not string id)
            return false;
        // Only stores the id, under either method name; a reload has to follow before the picture
        // changes.
        SetProductId(id);
        return true;
    }

    public override void ReloadComponent()
    {
        // An unknown id keeps the present picture and doesn't mark the component ready.
        if (PurchasesConfigurationReader.Get.GetProductData(productId) is not { } row)
            return;
        // The shop's icons are asked only if the slot sprites have none.
        if (DatabaseRequester.SlotSpriteRequest.TryRequestSprite(row.PurchaseImage, out var sprite)
            || DatabaseRequester.ShopRequest.TryGetProductIcon(row.PurchaseImage, out sprite))
            Get<Image>()?.Sprite = sprite;
        IsReady = true;
    }

    protected override void OnEnabled() => ReloadComponent();
}

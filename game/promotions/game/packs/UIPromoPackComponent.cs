/*
 * Checks each frame whether the pack has been bought, and switches the tile to its collected look
 * when it has. The purchase is read from the persistence of the tile's family, under the product
 * type that OnCreated parses from packName. Once collected is set, the check no longer asks the
 * store.
 */
using Gridora.Engine;
using Gridora.Rules;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>A pack's tile. It turns grey once the pack has been bought.</summary>
public sealed class UIPromoPackComponent : Component
{
    public OfferVisual.PackFamily family;
    public string packName = "";
    public UIGrayScale uiGrayScale = null!;

    /// <summary>The old price, the ribbon and the button.</summary>
    public Node[] saleObjects = [];
    public Node collectedTickObj = null!;
    public Text[] texts = [];
    public SKColor collectedTextColor;

    PromoPacksOfferProductType productType;
    bool collected;

    PromoPacksPersistence? Store => family switch
    {
        OfferVisual.PackFamily.EarlySeason => GR_RuledActions.Instance?.EarlySeasonPacksPersistence,
        OfferVisual.PackFamily.MidSeason => GR_RuledActions.Instance?.MidSeasonPacksPersistence,
        _ => GR_RuledActions.Instance?.SuperBallPacksPersistence,
    };

    public void CheckCollectableState()
    {
        // Without a GR_RuledActions instance the store is null and the pack counts as not bought,
        // so the next frame asks again.
        if (!collected && Store?.IsProductBought(productType) == true)
            SetItemAsCollected(true);
    }

    public void SetItemAsCollected(bool isCollected)
    {
        collected = isCollected;
        uiGrayScale.SetGrayScale(isCollected);
        foreach (var node in saleObjects)
            node.SetActive(!isCollected);
        collectedTickObj.SetActive(isCollected);
        foreach (var text in texts)
            text.Color = collectedTextColor;
    }

    /// <summary>
    /// The name is read just once, and its case matters; one that doesn't parse becomes Pro.
    /// </summary>
    protected override void OnCreated() => productType = Enum.TryParse<PromoPacksOfferProductType>(packName, out var type) ? type : PromoPacksOfferProductType.Pro;

    protected override void OnUpdate() => CheckCollectableState();
}

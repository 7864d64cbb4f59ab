using Gridora.Engine;
using Gridora.Rules;
using Gridora.Shop;

namespace Gridora.Promotions;

/// <summary>Fills the shop's packs tab, and hides the tab when the last pack offer ends.</summary>
public sealed class UIShopPacksSection : Component
{
    public GR_ShopPacksDisplayComponent displayComponent = null!;
    public GR_ShopPromoSingleDisplayManager manager = null!;
    public UIShopPopup shop = null!;
    public Node container = null!;

    /// <summary>Whether the active pack set has a product that has not been bought.</summary>
    public static bool RibbonIsVisible => GR_RuledActions.Instance?.GetActivePromoPacksPersistence()?.AreAllProductsBought() == false;

    public void CheckSectionVisibility()
    {
        if (GR_LayoutDelegate.IsShopPackSectionVisible)
            ShowSection();
        else
            CollapseSection();
    }

    public void ShowSection()
    {
        if (manager.DisplayLayout is not { } visual)
            return;
        visual.PlaceIn(container);
        visual.Rect.Stretch(default);
        visual.SetActive(true);
        visual.Get<UIPromoGfx>()?.RefreshContents();
        if (RibbonIsVisible)
            shop.EnablePacksTab(true);
    }

    public void CollapseSection()
    {
        if (shop.packsTab.ActiveSelf)
            shop.Init();
    }

    protected override void OnEnabled()
    {
        var promos = GR_PromoManager.Instance;
        SubscribeUntilDisabled(() => promos?.OnOfferDeactivatedAction += OnOfferDeactivated, () => promos?.OnOfferDeactivatedAction -= OnOfferDeactivated);
        SubscribeUntilDisabled(() => displayComponent.OnDisplay += CheckSectionVisibility, () => displayComponent.OnDisplay -= CheckSectionVisibility);
        var store = GR_InApps.Instance;
        SubscribeUntilDisabled(() => store?.OnPurchaseCompleted += OnPurchaseCompleted, () => store?.OnPurchaseCompleted -= OnPurchaseCompleted);
    }

    void OnOfferDeactivated(OfferConfig offer) => CheckSectionVisibility();

    // The last pack takes the ribbon away. The tab stays until the shop closes, because the player may be looking at it.
    void OnPurchaseCompleted(InAppPurchase purchase, ProductData product) => shop.EnablePacksTab(shop.packsTab.ActiveSelf);
}

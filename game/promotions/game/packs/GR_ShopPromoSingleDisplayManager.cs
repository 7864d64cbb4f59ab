using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Holds the packs' visual for <see cref="UIShopPacksSection"/>.</summary>
public sealed class GR_ShopPromoSingleDisplayManager : Component, IPromotionComponentManager
{
    public PromotionComponent displayComponent = null!;

    /// <summary>Null while the display is closed.</summary>
    public Node? DisplayLayout { get; private set; }

    public bool ShowDisplay(Node holder)
    {
        holder.Name += "_ThisIsTheOneFrom_" + nameof(GR_ShopPromoSingleDisplayManager);
        if (!PromoManager.LayoutDelegate.CanShowPromotionDisplayForComponent(displayComponent))
            return false;
        DisplayLayout = holder;
        PromoManager.LayoutDelegate.ComponentWillShowDisplay(displayComponent);
        return true;
    }

    public void RemoveDisplay(bool forceExit)
    {
        PromoManager.LayoutDelegate.ComponentClosedDisplay(displayComponent);
        DisplayLayout = null;
    }

    public void OnBackButtonPress()
    {
        displayComponent.OnBackButtonPress();
        displayComponent.CloseDisplay();
    }
}

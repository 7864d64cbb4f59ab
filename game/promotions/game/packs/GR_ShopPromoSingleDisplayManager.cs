/*
 * Stands between GR_ShopPacksDisplayComponent and the shop: ShowDisplay keeps the visual in
 * DisplayLayout, from where UIShopPacksSection places it, and RemoveDisplay clears it. The layout
 * delegate is asked before a display and told of its start and end.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Holds the packs' visual for <see cref="UIShopPacksSection"/>.</summary>
public sealed class GR_ShopPromoSingleDisplayManager : Component, IPromotionComponentManager
{
    const string NameSuffix = "_ThisIsTheOneFrom_" + nameof(GR_ShopPromoSingleDisplayManager);

    public PromotionComponent displayComponent = null!;

    /// <summary>Null while the display is closed.</summary>
    public Node? DisplayLayout { get; private set; }

    public bool ShowDisplay(Node holder)
    {
        // The same cached visual comes back with every attempt.
        if (!holder.Name.EndsWith(NameSuffix, StringComparison.Ordinal))
            holder.Name += NameSuffix;
        // A refusal leaves DisplayLayout as it was, and the false result keeps the component from
        // recording the visual as shown.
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

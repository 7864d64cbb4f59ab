/*
 * Supplies the display types and decides whether a component may show its display. Only
 * CyclicTable and SingleDisplayComponent compete for the screen; other components may show at any
 * time.
 */
namespace Gridora.Promotions;

/// <summary>Allows one popup or table on screen at a time.</summary>
public sealed class DefaultPromotionLayoutDelegate : PromoLayoutDelegate
{
    public override LayoutDelegateDisplayType[] GetPromotionDisplayTypes() =>
        [new("Badge", 10), new("StartPagePopup", 20), new("MiniBadge", 30), new("ShopOffersSection", 40), new("Banner", 50), new("GameplayPopup", 60)];

    /// <summary>
    /// The component itself is left out of the search, so one that is already showing does not
    /// block itself.
    /// </summary>
    public override bool CanShowPromotionDisplayForComponent(IPromotionComponent component) =>
        !IsExclusive(component) || !GetIPromotionComponents().Exists(other => other != component && IsExclusive(other) && other.IsShowingDisplay);

    static bool IsExclusive(IPromotionComponent component) => component is CyclicTable or SingleDisplayComponent;
}

/*
 * Defines the numbered display places, hands them to the engine as a list and decides whether a
 * component may show now. That decision depends on the component's place, the current page, the
 * open popups and the newsfeed.
 */
using Gridora.Home;
using Gridora.Services;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>The places where the game shows offers. Campaign data uses the values, analytics the names.</summary>
public sealed class GR_LayoutDelegate : PromoLayoutDelegate
{
    public static readonly LayoutDelegateDisplayType StartPagePopupDisplayType = new("StartPagePopup", 0);
    public static readonly LayoutDelegateDisplayType AnyPagePopupDisplayType = new("AnyPagePopup", 10);
    public static readonly LayoutDelegateDisplayType SlotsPagePopupDisplayType = new("SlotsPagePopup", 20);
    public static readonly LayoutDelegateDisplayType ShopOffersSectionDisplayType = new("ShopOffersSection", 40);
    public static readonly LayoutDelegateDisplayType ActionsPagePopupDisplayType = new("ActionsPagePopup", 50);
    public static readonly LayoutDelegateDisplayType ShopPacksSectionDisplayType = new("ShopPacksSection", 60);
    public static readonly LayoutDelegateDisplayType StarterPackDisplayType = new("StarterPackPopup", 70);
    public static readonly LayoutDelegateDisplayType StartPageOffersSectionDisplayType = new("StartPageOffersSection", 80);

    /// <summary>
    /// A new display type must be added here too, or GetPromotionDisplayTypes will not report it.
    /// </summary>
    readonly LayoutDelegateDisplayType[] promotionDisplayTypes =
    [
        StartPagePopupDisplayType, SlotsPagePopupDisplayType, AnyPagePopupDisplayType, ShopOffersSectionDisplayType,
        ActionsPagePopupDisplayType, ShopPacksSectionDisplayType, StarterPackDisplayType, StartPageOffersSectionDisplayType,
    ];

    public static bool IsShopPackSectionVisible => PromoManager.HasActiveOffersForDisplay(GetDisplayType(ShopPacksSectionDisplayType));

    /// <summary>
    /// Carries over the number alone; the name is left behind.
    /// </summary>
    public static DisplayType GetDisplayType(LayoutDelegateDisplayType type) => new(type.Value);

    public override LayoutDelegateDisplayType[] GetPromotionDisplayTypes() => promotionDisplayTypes;

    public override bool CanShowPromotionDisplayForComponent(IPromotionComponent component)
    {
        var type = component.GetMainDisplayType().LayoutType;
        // A start page popup needs the active main page with no other popup open.
        if (type == StartPagePopupDisplayType.Value && (UIWrapper.CurrentPage is not UIMainPage { IsActive: true } || UIWrapper.GetNumberOfActivePopups() > 0))
            return false;
        // The newsfeed can hold back just the start page and any page popups, so type 70 passes
        // even while it blocks. Without a newsfeed the comparison is null != true, which allows
        // the display.
        return (type != StartPagePopupDisplayType.Value && type != AnyPagePopupDisplayType.Value) || GR_Newsfeed.Instance?.IsNewsfeedBlockingUI() != true;
    }
}

/*
 * Assembles the node trees in which screens show offers: popups, carousels, the shop's packs and a
 * badge. The promotion builders put a manager and a display component on one node and link them,
 * with Display filling in the component's type and name. In a carousel, control runs from the
 * table to its manager and on to the section, which scrolls or collapses.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Promotions;

/// <summary>Builders for the places where screens show offers. A holder is a node that its screen activates while it is open.</summary>
public static class OfferParts
{
    const float CarouselHeight = OfferLayouts.BannerHeight + 96;
    /// <summary>
    /// Ten minutes, so 600 seconds.
    /// </summary>
    const uint PopupCooldownSeconds = 10 * 60;
    const int SecondsPerBanner = 6;

    /// <summary>
    /// UIPromoPopup.SetExitButton looks for the ActionContainer on the copy's root and gives it the
    /// close action. The inner button only forwards its click there, so the template itself needs
    /// no popup.
    /// </summary>
    static readonly Template exitButton = Template.Of("Exit", node =>
    {
        node.Rect.Size = new(96, 96);
        var holder = node.Add<ActionContainer>();
        node.IconButton(ButtonKind.Close, "close", 0, 0, corner: 32, name: "Close").buttonComponent.onClick.Wire(holder, nameof(holder.InvokeAction));
    });

    public static void OfferPopups(this Node holder, LayoutDelegateDisplayType type)
    {
        var node = holder.Child(type.Name);
        var manager = node.Add<GR_SingleDisplayManager>();
        manager.displayComponent = node.Display<GR_SingleDisplayComponent>(type, component =>
        {
            (component.promotionComponentFamily, component.autoCooldownSeconds) = ("OfferPopups", PopupCooldownSeconds);
            (component.showsAutoDisplays, component.exitButtonTemplate) = (true, exitButton);
        });
    }

    /// <summary>A carousel along the holder's bottom edge.</summary>
    public static T OfferCarousel<T>(this Node holder, LayoutDelegateDisplayType type, float width, params Node[] neighbours) where T : UIOfferSection, new()
    {
        var node = holder.Fill(name: type.Name);
        var section = node.Add<T>();
        var content = node.AcrossBottom(0, CarouselHeight, "Banners");
        // The section treats an active content node as already shown and returns early. Starting
        // inactive lets the first ShowSection move the neighbours up and start the scroller.
        content.SetActive(false);
        // The gap is the free space beside a centred banner plus 20, which keeps the next banner
        // just out of view. With a width of 1000 and a banner of 800, it is 100 + 20 = 120.
        var carousel = content.Carousel(0, 16, width, OfferLayouts.BannerHeight, OfferLayouts.BannerWidth, space: (width - OfferLayouts.BannerWidth) / 2 + 20);
        (section.content, section.neighbours) = (content, neighbours);
        section.badgeScrollerController = node.Add<UIPromoScroller>(scroller => scroller.scroller = carousel);

        var manager = node.Add<GR_CyclicTableManager>();
        // Both handlers are wired by method name and carry the Callable attribute in
        // UIOfferSection.
        manager.switchDisplayAction.Wire(section, nameof(section.OnCurrentShownOfferChange));
        manager.removeCyclicTableAction.Wire(section, nameof(section.CollapseSection));
        // Section and manager must hold the same table: the manager reports its changes, and the
        // section asks it for the visuals and the shown index. "Visuals" lies inside the content
        // node, so it is hidden along with it.
        manager.cyclicTableComponent = section.cyclicTableComponent = node.Display<ShopCyclicTable>(type, table =>
            (table.showsAutoDisplays, table.secondsForOfferCycling, table.ActiveOffersContainer) = (true, SecondsPerBanner, content.Fill(name: "Visuals")));
        return section;
    }

    /// <summary>Shows the packs' visual in a container of the shop.</summary>
    public static void OfferPacks(this Node holder, Node container, Shop.UIShopPopup shop)
    {
        var node = holder.Child("Packs");
        var section = node.Add<UIShopPacksSection>(made => (made.container, made.shop) = (container, shop));
        section.manager = node.Add<GR_ShopPromoSingleDisplayManager>();
        section.manager.displayComponent = section.displayComponent = node.Display<GR_ShopPacksDisplayComponent>(GR_LayoutDelegate.ShopPacksSectionDisplayType);
    }

    /// <summary>A badge with the number of things that wait in the shop.</summary>
    public static void OffersBadge(this Node parent, float x, float y)
    {
        var count = parent.Badge(x, y, 42);
        count.Node.Parent!.Name = "Offers badge";
        // The badge's outer node starts hidden and is handed to UIPromoNotification together with
        // the counter.
        count.Node.Parent.SetActive(false);
        parent.Add<UIPromoNotification>(badge => (badge.notificationGO, badge.notificationCount) = (count.Node.Parent, count));
    }

    internal static void PlaceIn(this Node node, Node parent)
    {
        // The old place is dropped and position and scale are reset, so a visual that moves
        // between parents carries over no offset or scaling.
        node.SetParent(parent, keepPlace: false);
        (node.Rect.Position, node.Rect.Scale) = (Vector2.Zero, Vector3.One);
    }

    static T Display<T>(this Node node, LayoutDelegateDisplayType type, Action<T>? set = null) where T : PromotionComponent, new() => node.Add<T>(component =>
    {
        (component.displayTypes, component.promotionComponentName) = ([GR_LayoutDelegate.GetDisplayType(type)], type.Name);
        // Runs last, so a caller can override the type and name set above.
        set?.Invoke(component);
    });
}

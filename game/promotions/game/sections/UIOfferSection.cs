using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>
/// A carousel of offers at the bottom of a screen, shown while there are any. The screen activates this node while it is open.
/// </summary>
public class UIOfferSection : Component
{
    public UIPromoScroller badgeScrollerController = null!;
    public ShopCyclicTable cyclicTableComponent = null!;
    public Node content = null!;

    /// <summary>Their bottom edges move up to make room.</summary>
    public Node[] neighbours = [];

    /// <summary>A popup's panel, which grows by the section's height.</summary>
    public Node? panel;

    public void CheckSectionVisibility()
    {
        if (!PromoManager.HasActiveOffersForDisplay(cyclicTableComponent.GetMainDisplayType()) || cyclicTableComponent.GetOrderedLayoutsToShow().Count == 0)
        {
            CollapseSection();
            return;
        }

        ShowSection();
        PromoManager.LayoutDelegate.ComponentWillShowDisplay(cyclicTableComponent);
    }

    public void ShowSection()
    {
        if (content.ActiveSelf)
            return;
        MakeRoom(content.Rect.Height);
        content.SetActive(true);
        badgeScrollerController.OnShow();
    }

    [Callable]
    public void CollapseSection()
    {
        if (!content.ActiveSelf)
            return;
        badgeScrollerController.OnHide();
        content.SetActive(false);
        MakeRoom(-content.Rect.Height);
    }

    [Callable]
    public void OnCurrentShownOfferChange() => badgeScrollerController.ShowPromoAtIndex(cyclicTableComponent.GetOfferShownIndex());

    protected override void OnCreated()
    {
        badgeScrollerController.Initialize(cyclicTableComponent);
        cyclicTableComponent.OnLayoutReceivedAction += CheckSectionVisibility;
    }

    // The table reports new offers, once their visuals exist.
    protected override void OnEnabled()
    {
        var promos = GR_PromoManager.Instance;
        SubscribeUntilDisabled(() => promos?.OnOfferDeactivatedAction += OnOfferDeactivated, () => promos?.OnOfferDeactivatedAction -= OnOfferDeactivated);
    }

    protected override void OnDisabled() => CollapseSection();

    void OnOfferDeactivated(OfferConfig offer) => CheckSectionVisibility();

    void MakeRoom(float height)
    {
        panel?.Rect.Height += height;
        foreach (var neighbour in neighbours)
            neighbour.Rect.OffsetMin += new System.Numerics.Vector2(0, height);
    }
}

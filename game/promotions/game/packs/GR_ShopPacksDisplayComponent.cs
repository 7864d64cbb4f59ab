/*
 * Feeds the shop's packs tab with the visual of one offer at a time. Registering, or showing a
 * given offer, sets CurrentOfferIndex and requests the layout; ReceivedLayout instantiates the
 * template, and AddDisplayToScene offers the node to the manager. Once the manager accepts,
 * OnDisplay lets UIShopPacksSection place the visual. A visual that arrives while CanShow is false
 * is queued through hasOfferInQueue, and Refresh requests it again later.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Supplies the one visual of the shop's packs tab. A newly active offer is taken up when the shop next opens.</summary>
public sealed class GR_ShopPacksDisplayComponent : GR_PromotionComponent
{
    bool isClosingDisplay;

    /// <summary>Raised when a visual has been handed to the manager.</summary>
    public event Action? OnDisplay;

    public override int NumberOfDisplays => -1;

    public override bool CanShow => !disabling && !IsCurrentDisplayAuto && HasDisplaysToShow && IsAllowedByLayout;

    IPromotionComponentManager? Manager => componentManager as IPromotionComponentManager;

    public override void OnRegister(List<Offer> offers)
    {
        CurrentOfferIndex = ResetOfferValue;
        base.OnRegister(offers);
        GetNextOffer();
    }

    // After a reconnection the offers arrive while the shop is open.
    public override void OnOfferIsReady(Offer offer, List<Offer> offers)
    {
        if (!IsShowingDisplay)
            OnRegister(offers);
    }

    public override void OnOfferDeactivated(Offer offer)
    {
        // The current offer must take its visual down with it; another one only leaves the list.
        if (offer == CurrentOffer)
            CloseDisplay();
        else
            RemoveOffer(offer);
    }

    public override void GetNextOffer()
    {
        // An offer that has been shown gives way to the first of those left.
        if (CurrentOffer is not null && CurrentDisplay is { Shown: true })
            RemoveOffer(CurrentOffer);
        CurrentOfferIndex = 0;
        RequestCurrentLayout();
    }

    public override bool ShowOffer(Offer offer)
    {
        base.ShowOffer(offer);
        CurrentOfferIndex = OffersOfType.Contains(offer) ? OffersOfType.IndexOf(offer) : UpdateOffers(offer, [.. OffersOfType, offer]);
        RequestCurrentLayout();
        return true;
    }

    public override void CloseDisplay()
    {
        // Closing calls out to the manager and the base class, and a call that comes back here
        // meanwhile must not start a second close.
        if (isClosingDisplay)
            return;
        isClosingDisplay = true;
        DestroyLayoutInstances();
        Manager?.RemoveDisplay(false);
        (IsCurrentDisplayAuto, currentDisplayObject) = (showsAutoDisplays, null);
        base.CloseDisplay();
        isClosingDisplay = false;
    }

    public override void Refresh()
    {
        if (hasOfferInQueue && !IsShowingDisplay && CurrentOffer is not null && CanShow)
            RequestCurrentLayout();
    }

    protected override void OnEnabled()
    {
        displayGenerationType = PromoAnalytics.DisplayGenerationType.Auto;
        base.OnEnabled();
    }

    protected override void ReceivedLayout(Template? template, string offerId, DisplayType displayType)
    {
        if (InstantiateForCurrentOffer(template, offerId) is { } visual)
            AddDisplayToScene(visual, offerId);
    }

    protected override void AddDisplayToScene(Node visual, string offerId)
    {
        if (IsShowingDisplay || IsElementMissing(visual))
            return;
        hasOfferInQueue = !CanShow;
        if (hasOfferInQueue || Manager?.ShowDisplay(visual) != true)
            return;
        currentDisplayObject = visual;
        SetOfferDisplayed(visual, offerId);
        // Comes last, because UIShopPacksSection reacts by placing the manager's DisplayLayout,
        // which ShowDisplay has set by now.
        OnDisplay?.Invoke();
    }
}

using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Loads the visuals of all its offers for a <see cref="UIPromoScroller"/>, and tracks which one is current.</summary>
public abstract class SimpleCyclicTable : GR_PromotionComponent
{
    /// <summary>The parent of the visuals while they are not in the carousel.</summary>
    public Node ActiveOffersContainer = null!;

    protected Action? refreshLayoutsToShowAction;

    public Func<bool>? IsScrollerMoving { get; set; }

    public override int NumberOfDisplays => -1;

    protected IPromotionCyclicTableComponentManager? Manager => componentManager as IPromotionCyclicTableComponentManager;

    public void SetRefreshLayoutsToShowAction(Action action) => refreshLayoutsToShowAction = action;

    public abstract int GetOfferShownIndex();

    public abstract void GetPreviousOffer();

    /// <summary>The scroller reports the page that is centred now.</summary>
    public abstract void SetCurrentOfferIndex(int newOfferIndex, bool fromUserAction);

    public List<Node> GetOrderedLayoutsToShow() =>
        [.. OffersOfType.Select(offer => TryGetLayout(offer.Config.OfferId, out var layout) ? layout : null).OfType<Node>()];

    public virtual void ShowNextOffer()
    {
        GetNextOffer();
        Manager?.OnNextOfferButtonClick();
        SendClickEvent(PromoAnalytics.InteractionType.Cycle);
    }

    public virtual void ShowPreviousOffer()
    {
        GetPreviousOffer();
        Manager?.OnPreviousOfferButtonClick();
        SendClickEvent(PromoAnalytics.InteractionType.Cycle);
    }

    public Action GetShowNextOfferAction() => ShowNextOffer;

    public Action GetShowPreviousOfferAction() => ShowPreviousOffer;

    public void DestroyOfferLayouts()
    {
        foreach (var offerId in offerIdToLayout.Keys.ToArray())
            DestroyOfferLayout(offerId);
    }

    public override void OnRegister(List<Offer> offers)
    {
        base.OnRegister(offers);
        foreach (var offerId in offerIdToLayout.Keys.Where(offerId => GetOfferIndexInList(offerId) < 0).ToArray())
            DestroyOfferLayout(offerId);
    }

    public override void OnOfferDeactivated(Offer offer)
    {
        var wasCurrent = offer == CurrentOffer;
        if (wasCurrent && OffersOfType.Count == 1)
            CloseDisplay();
        else if (wasCurrent)
            ShowNextOffer();
        RemoveOffer(offer);
        if (CurrentOffer == offer)
            CurrentOfferIndex = currentOfferIndex;
        DestroyOfferLayout(offer.Config.OfferId);
        OnOfferRemoved(offer);
        if (OffersOfType.Count > 0)
            refreshLayoutsToShowAction?.Invoke();
    }

    protected virtual void OnOfferRemoved(Offer offer) { }

    protected override void OnEnabled()
    {
        displayGenerationType = PromoAnalytics.DisplayGenerationType.Cycle;
        base.OnEnabled();
    }

    /// <summary>Keeps the visuals: <see cref="GR_CyclicTableManager"/> decides when they are destroyed.</summary>
    protected override void OnDisabled()
    {
        disabling = true;
        PromoManager.UnregisterDisplayComponent(this);
        CloseDisplay();
        disabling = false;
    }

    /// <summary>Replaces the current page with an offer's. Dismissing the old page can remove its offer from the list.</summary>
    protected void Select(Offer offer)
    {
        if (CurrentOffer != offer)
            SendGotDismissedEvents();
        CurrentOfferIndex = OffersOfType.IndexOf(offer);
    }

    /// <summary>Asks for the visual of every offer. <see cref="PromotionComponent.ReceivedLayout"/> runs at once for those that are loaded.</summary>
    protected void RequestOffersAssets()
    {
        foreach (var (offer, display) in OffersOfType.Zip(DisplaysToShow).ToArray())
            if (display.DisplayName.Length > 0)
                PromoManager.DeliveryDelegate?.LoadLayoutForOffer(offer.Config.CampaignId, display.OfferId, display.DisplayName, display.DisplayType, ReceivedLayout);
    }

    /// <summary>Returns whether a new visual was made.</summary>
    protected bool CacheLayout(Template? template, string offerId)
    {
        if (template is null || TryGetLayout(offerId, out _) || GetOfferIndexInList(offerId) is not (>= 0 and var index))
            return false;
        offerIdToLayout[offerId] = InstantiateLayout(template, OffersOfType[index], ActiveOffersContainer);
        return true;
    }

    protected void SendUserPagingEvents(PromoAnalytics.InteractionType interaction)
    {
        SendClickEvent(interaction);
        if (CurrentOffer is not null)
            PromoAnalytics.SendImpressionEvent(CurrentOffer.Config, GetMainDisplayType(true).GetName(), displayGenerationType);
    }

    /// <summary>At once, because the carousel is rebuilt from the container's children in the same frame.</summary>
    void DestroyOfferLayout(string offerId)
    {
        if (offerIdToLayout.Remove(offerId, out var layout) && layout.Alive())
            layout.DestroyNow();
    }
}

/*
 * Keeps one current offer for a popup and shows it as soon as its visual is there and the manager
 * agrees. Register, ready and paging calls select an index and then request all visuals; each
 * delivery ends in AddDisplayToScene, which ignores offers that are not current. A refused showing
 * stays queued in hasOfferInQueue until Refresh tries again.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A table without cooldown or rotation. Each offer that becomes ready and has not been shown yet becomes the current one.</summary>
public sealed class PopupCyclicTable : SimpleCyclicTable
{
    public override int GetOfferShownIndex() => currentOfferIndex;

    public override void OnRegister(List<Offer> offers)
    {
        base.OnRegister(offers);
        Select(currentOfferIndex + 1);
        if (CurrentDisplay is { Shown: false })
            RequestOffersAssets();
    }

    public override void OnOfferIsReady(Offer offer, List<Offer> offers)
    {
        if (!OfferMeetsRequirementsToShow(offer) || UpdateOffers(offer, offers) is not (>= 0 and var index))
            return;
        // An offer that was already shown still gets its data updated, but it does not take over
        // the current place.
        if (!DisplaysToShow[index].Shown)
            Select(offer);
        RequestOffersAssets();
    }

    public override bool ShowOffer(Offer offer) => ShowOffer(offer.Config.OfferId);

    public bool ShowOffer(string offerId)
    {
        if (GetOfferIndexInList(offerId) is not (>= 0 and var index))
            return false;
        // An explicit request is not an automatic showing.
        IsCurrentDisplayAuto = false;
        Select(OffersOfType[index]);
        RequestOffersAssets();
        return true;
    }

    public override void GetNextOffer()
    {
        Select(currentOfferIndex + 1);
        RequestOffersAssets();
    }

    public override void GetPreviousOffer()
    {
        Select(currentOfferIndex - 1);
        RequestOffersAssets();
    }

    public override void SetCurrentOfferIndex(int newOfferIndex, bool fromUserAction)
    {
        Select(newOfferIndex);
        if (fromUserAction)
            SendUserPagingEvents(PromoAnalytics.InteractionType.Action);
    }

    public override void CloseDisplay()
    {
        // The manager is told even when nothing is showing, so its own cleanup runs in either
        // case.
        Manager?.RemoveTable();
        if (CurrentOffer is null || !IsShowingDisplay)
            return;
        Select(ResetOfferValue);
        currentDisplayObject = null;
    }

    public override void Refresh()
    {
        if (hasOfferInQueue && !IsShowingDisplay && CurrentOffer is not null && CanShow)
            RequestCurrentLayout();
    }

    protected override void ReceivedLayout(Template? template, string offerId, DisplayType displayType)
    {
        // Does nothing if the visual exists already. The lookup below then finds the cached one,
        // so asking again is enough to show an offer that was loaded earlier.
        CacheLayout(template, offerId);
        if (!TryGetLayout(offerId, out var visual))
            return;
        refreshLayoutsToShowAction?.Invoke();
        AddDisplayToScene(visual, offerId);
    }

    protected override void AddDisplayToScene(Node visual, string offerId)
    {
        Log.Warning($"Before AddDisplayToScene - {visual.Name} - {offerId}");
        // Every request delivers all loaded visuals again, so the one on display must not be shown
        // twice.
        if (!IsCurrentOffer(offerId) || visual == currentDisplayObject)
            return;
        // Queued if showing is not allowed, there is no manager, or the manager refuses.
        hasOfferInQueue = !CanShow || Manager?.SwitchDisplay(visual, DisplayDirection.FromLeft) != true;
        if (hasOfferInQueue)
            return;
        currentDisplayObject = visual;
        SetOfferDisplayed(visual, offerId);
    }

    void Select(int index)
    {
        // Must come before the index changes, while the old offer is still the current one.
        SendGotDismissedEvents();
        CurrentOfferIndex = index;
    }
}

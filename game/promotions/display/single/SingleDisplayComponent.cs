/*
 * Shows one offer at a time and waits for a cooldown between automatic displays. GetNextOffer or
 * ShowOffer selects an offer and requests its layout; ReceivedLayout and AddDisplayToScene show it
 * if CanShow and CanCycle hold. CloseDisplay removes the offer, stores the time and starts the
 * Cycle routine, which requests the first offer left once the cooldown has passed.
 * canCycleStateValue holds the cooldown's state, and closingDisplay keeps calls made during a
 * close from starting another.
 */
using System.Collections;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>
/// Shows one display at a time, typically a popup, with a cooldown between automatic ones. A closed offer leaves the list.
/// </summary>
public class SingleDisplayComponent : PromotionComponent
{
    protected Routine? showDisplayRoutine;

    /// <summary>The cooldown has passed.</summary>
    protected bool canCycleStateValue;
    bool closingDisplay;

    public override int NumberOfDisplays => -1;

    /// <summary>
    /// Reads true for a triggered current offer even during the cooldown, so setting it to false
    /// does not ensure that it reads false.
    /// </summary>
    public virtual bool CanCycle
    {
        get => canCycleStateValue || IsCurrentOfferTriggered;
        set => canCycleStateValue = value;
    }

    /// <summary>
    /// A manual display passes this during the cooldown, but ReceivedLayout and AddDisplayToScene
    /// also ask for CanCycle, which holds back a manual offer that is not triggered.
    /// </summary>
    public override bool CanShow => (CanCycle || !IsCurrentDisplayAuto) && HasDisplaysToShow && IsAllowedByLayout;

    public IPromotionComponentManager? PromotionComponentManager
    {
        get => (IPromotionComponentManager?)componentManager;
        set => componentManager = value;
    }

    public override bool OfferMeetsRequirementsToShow(Offer offer) => offer.IsAutoDisplay(GetMainDisplayType(), offer == CurrentOffer);

    public override void OnRegister(List<Offer> offers)
    {
        // Comes first because the layout that GetNextOffer requests is shown only if CanCycle
        // holds.
        LoadCyclingState();
        base.OnRegister(offers);
        GetNextOffer();
    }

    public override void Refresh()
    {
        // CloseDisplay refreshes the components before it has finished, and a new request must not
        // start in the middle of it.
        if (closingDisplay)
            return;
        if (ShowsAutoDisplays)
            LoadCyclingState();
        if (IsShowingDisplay)
            return;
        // An automatic display that the layout delegate refused would otherwise wait for its offer's popup trigger.
        if (ShowsAutoDisplays && hasOfferInQueue && CurrentOffer is null)
            GetNextOffer();
        else if ((ShowsAutoDisplays || hasOfferInQueue) && CurrentOffer is not null && CanCycle && CanShow)
            RequestCurrentLayout();
    }

    /// <summary>
    /// Does nothing while an offer is current, so callers that want another one reset
    /// CurrentOfferIndex first.
    /// </summary>
    public override void GetNextOffer()
    {
        if (CurrentOffer is not null)
            return;
        CurrentOfferIndex = 0;
        RequestCurrentLayout();
    }

    /// <summary>Only a triggered offer appears at once.</summary>
    public override bool ShowOffer(Offer offer)
    {
        displayGenerationType = PromoAnalytics.DisplayGenerationType.Manual;
        IsCurrentDisplayAuto = canCycleStateValue = false;
        StopShowDisplayRoutine();
        // An offer not yet in the list is added through UpdateOffers, whose result serves as its
        // index.
        CurrentOfferIndex = OffersOfType.Contains(offer) ? OffersOfType.IndexOf(offer) : UpdateOffers(offer, [.. OffersOfType, offer]);
        RequestCurrentLayout();
        return true;
    }

    public override void OnOfferIsReady(Offer offer, List<Offer> offers)
    {
        var countBefore = OffersOfType.Count;
        base.OnOfferIsReady(offer, offers);
        // A grown list shows that the base method took the offer in. Offers of other types wait
        // for the cooldown or a refresh.
        if (OffersOfType.Count <= countBefore || offer.Config.OfferType != OfferType.Triggered || IsShowingDisplay)
            return;
        // A triggered offer overtakes one that is waiting for the cooldown.
        StopShowDisplayRoutine();
        canCycleStateValue = true;
        CurrentOfferIndex = ResetOfferValue;
        GetNextOffer();
    }

    public override void OnOfferDeactivated(Offer offer)
    {
        if (!OffersOfType.Contains(offer))
            return;
        // CloseDisplay also removes the offer from the list. If a close is already running, the
        // nested call returns at once and the running one finishes the removal.
        if (offer == CurrentOffer && (IsShowingDisplay || closingDisplay))
        {
            CloseDisplay();
            return;
        }

        RemoveFromDisplaysToShow(offer);
        if (offer != CurrentOffer)
            return;
        CurrentOfferIndex = ResetOfferValue;
        GetNextOffer();
    }

    public override void CloseDisplay()
    {
        if (closingDisplay)
            return;
        // The dismissal events below can deactivate this offer, and OnOfferDeactivated would then
        // call CloseDisplay again.
        closingDisplay = true;
        RemoveDisplay(false);
        // Kept in a local, because UnloadInfoOnDisplayClosed resets the index before the last use.
        var offer = CurrentOffer;
        if (offer is not null)
        {
            offer.ActivatePopUpTriggerAndDeactivateDismissTrigger();
            SendGotDismissedEvents();
            RemoveFromDisplaysToShow(offer);
        }

        // Ends the manual mode that ShowOffer may have set. It precedes SaveCyclingState and the
        // refresh, so both run with the automatic setting restored.
        IsCurrentDisplayAuto = ShowsAutoDisplays;
        SaveCyclingState(offer?.Config.OfferId);
        UnloadInfoOnDisplayClosed();
        // Only now does this component count as showing nothing, which is what the others wait for.
        if (offer is not null)
            PromoManager.LayoutDelegate.RefreshPromotionComponents();
        // SaveCyclingState may just have started a full cooldown; this replaces it with a wait of
        // 0 seconds, so a triggered offer at the head of the list follows directly.
        if (OffersOfType is [{ Config.OfferType: OfferType.Triggered }, ..] && !disabling)
            StartCycleRoutine(0);
        closingDisplay = false;
    }

    /// <summary>
    /// Stops the earlier timer first, so at most one cooldown started here is running. While the
    /// component is off, nothing new starts.
    /// </summary>
    public void StartCycleRoutine(float seconds)
    {
        StopShowDisplayRoutine();
        if (IsOn)
            showDisplayRoutine = StartRoutine(Cycle(seconds));
    }

    public void StopShowDisplayRoutine() => Stop(showDisplayRoutine);

    protected override void OnEnabled()
    {
        displayGenerationType = PromoAnalytics.DisplayGenerationType.Auto;
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        PromoManager.UnregisterDisplayComponent(this);
        StopShowDisplayRoutine();
        // Must be set before CloseDisplay, which would otherwise start a new cooldown on a
        // component that is going off.
        disabling = true;
        CloseDisplay();
        disabling = false;
    }

    protected override void ReceivedLayout(Template? template, string offerId, DisplayType displayType)
    {
        // The cooldown may have begun since the layout was requested, so both conditions are
        // checked on arrival.
        if (InstantiateForCurrentOffer(template, offerId) is { } instance && CanShow && CanCycle)
            AddDisplayToScene(instance, offerId);
    }

    protected override void AddDisplayToScene(Node element, string offerId)
    {
        if (IsShowingDisplay || !IsCurrentOffer(offerId) || IsElementMissing(element))
            return;
        if (!CanShow || !CanCycle)
        {
            // Puts the offer back in waiting: with no current offer and the queue flag set,
            // Refresh can pick the first offer again.
            CurrentOfferIndex = ResetOfferValue;
            hasOfferInQueue = true;
            return;
        }

        if (PromotionComponentManager is null)
            return;
        var (offer, holder) = (CurrentOffer!, AddFrame(element));
        // On refusal currentDisplayObject stays unset and the offer's dismiss trigger is not
        // enabled.
        if (!ShowDisplay(holder, offerId))
            return;
        currentDisplayObject = holder;
        hasOfferInQueue = false;
        displayGenerationType = offer.Config.IsAuto ? PromoAnalytics.DisplayGenerationType.Auto : PromoAnalytics.DisplayGenerationType.Manual;
        offer.EnableDismissTrigger();
        SetOfferDisplayed(element, offerId);
    }

    protected virtual IEnumerator Cycle(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        // Set even if there is nothing to show, so an offer that arrives later need not wait
        // again.
        canCycleStateValue = true;
        if (!HasDisplaysToShow || IsShowingDisplay)
            yield break;
        hasOfferInQueue = false;
        CurrentOfferIndex = 0;
        RequestCurrentLayout();
    }

    /// <summary>
    /// Stores only the time and ignores the id, since a closed offer leaves the list and there is
    /// no position to resume.
    /// </summary>
    protected virtual void SaveCyclingState(string? lastShownOfferId)
    {
        if (!ShowsAutoDisplays)
            return;
        StoredCyclingState = CurrentTimeText;
        canCycleStateValue = false;
        if (!disabling)
            StartCycleRoutine(autoCooldownSeconds);
    }

    protected virtual void LoadCyclingState()
    {
        // With 200 seconds left, Cycle waits 200 seconds. With none left, or no readable time,
        // automatic displays may appear at once.
        if (ShowsAutoDisplays && GetCooldownLeft(StoredCyclingState) is long left and > 0)
            StartCycleRoutine(left);
        else
            canCycleStateValue = ShowsAutoDisplays;
    }

    /// <summary>
    /// A missing manager counts as a refusal.
    /// </summary>
    protected virtual bool ShowDisplay(Node holder, string offerId) => PromotionComponentManager?.ShowDisplay(holder) ?? false;

    protected virtual void RemoveDisplay(bool forceExit) => PromotionComponentManager?.RemoveDisplay(false);

    protected virtual void UnloadInfoOnDisplayClosed()
    {
        DestroyDisplayHolder();
        CurrentOfferIndex = ResetOfferValue;
    }

    protected void RemoveFromDisplaysToShow(Offer offer)
    {
        DropLayoutInstance(offer.Config.OfferId);
        RemoveOffer(offer);
    }
}

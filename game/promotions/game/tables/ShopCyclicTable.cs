/*
 * Rotates a carousel through its offers. LoadPass fetches the visuals and shows the current one
 * through the manager, which starts a wait; when that runs out, Advance picks the next offer and
 * the loop repeats. canCycleStateValue is the gate: it closes while a wait runs and opens when the
 * wait ends or the player pages with the buttons. The same timer also serves the cooldown that
 * begins when the table closes, whose start is kept in Preferences.
 */
using System.Collections;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>The table of the home page's and the shop's carousels. It moves on by itself while the player does not touch the carousel.</summary>
public sealed class ShopCyclicTable : SimpleCyclicTable
{
    /// <summary>0 or less switches the rotation off.</summary>
    public int secondsForOfferCycling;
    public DisplayDirection previousDisplayDirection = DisplayDirection.FromLeft;
    public DisplayDirection nextDisplayDirection = DisplayDirection.FromRight;

    /// <summary>The offers that are still due for an automatic showing.</summary>
    List<Offer> autoDisplays = [];
    bool canCycleStateValue;
    DisplayDirection currentDirection;
    /// <summary>
    /// The one timer for both rotation and cooldown. StartCycle stops the old one first, so two
    /// never run together.
    /// </summary>
    Routine? cycleWait;
    /// <summary>
    /// The page the scroller should show. It can lag behind currentOfferIndex until the new offer's
    /// visual is put on display.
    /// </summary>
    int offerShownIndex;
    /// <summary>
    /// Collects the new visuals of a pass, so that three arrivals cause one rebuild of the scroller
    /// and not three. A visual that arrives after the pass is picked up by the next one.
    /// </summary>
    bool newLayoutInstantiated;

    /// <summary>Raised whenever the visuals of the offers have been loaded.</summary>
    public event Action? OnLayoutReceivedAction;

    /// <summary>Runs once, when the last offer goes away.</summary>
    public event Action? OnCloseDisplayCallback;

    /// <summary>
    /// A triggered offer passes even while the gate is closed.
    /// </summary>
    public bool CanCycle => canCycleStateValue || IsCurrentOfferTriggered;

    public bool CanAutoCycling => showsAutoDisplays && CanCycle;

    public bool CanCycleWhileOpened => secondsForOfferCycling > 0 && CanCycle;

    public override bool CanShow => (CanAutoCycling || CanCycleWhileOpened) && HasDisplaysToShow;

    /// <summary>The player drags the carousel, or rests the mouse on it.</summary>
    bool IsTouched => IsScrollerMoving?.Invoke() == true;

    public override int GetOfferShownIndex() => offerShownIndex;

    public override void OnRegister(List<Offer> offers)
    {
        base.OnRegister(offers);
        offerShownIndex = Math.Max(0, currentOfferIndex);
        // LoadCyclingState reads this list, so it has to be rebuilt first.
        RebuildAutoDisplays();
        LoadCyclingState();
        // Without this, a carousel whose offers have all been seen would never rotate again.
        canCycleStateValue |= autoDisplays.Count == 0;
        GetNextOffer();
    }

    public override void OnOfferIsReady(Offer offer, List<Offer> offers)
    {
        // Must be read before UpdateOffers, which can add the offer to the list.
        var isNew = !OffersOfType.Contains(offer);
        if (!OfferMeetsRequirementsToShow(offer) || UpdateOffers(offer, offers) is not (>= 0 and var index))
            return;
        // Visuals arrive in any order, and the carousel should begin with the most important offer.
        if (isNew && index == 0 && CurrentOffer is not null && !IsTouched)
        {
            Select(offer);
            canCycleStateValue = true;
        }

        offerShownIndex = Math.Max(0, currentOfferIndex);
        RebuildAutoDisplays();
        // A wait of zero advances within this call, so an idle table picks an offer right away.
        if (CurrentOffer is null)
            StartCycle(0);
        LoadPass();
    }

    public override bool ShowOffer(Offer offer)
    {
        if (!OffersOfType.Contains(offer))
            return false;
        Stop(cycleWait);
        base.ShowOffer(offer);
        Select(offer);
        canCycleStateValue = true;
        LoadPass();
        return true;
    }

    public override void GetNextOffer()
    {
        // The first automatic showing starts at the first offer still due. If only the third of
        // three is due, it starts at index 2 and not at 0.
        if (CurrentOffer is null && IsCurrentDisplayAuto && autoDisplays.Count > 0)
            CurrentOfferIndex = OffersOfType.IndexOf(autoDisplays[0]);
        else
        {
            DismissCurrentOffer();
            CurrentOfferIndex++;
        }

        LoadPass();
    }

    public override void GetPreviousOffer()
    {
        if (CurrentOffer is null)
            return;
        DismissCurrentOffer();
        currentDirection = previousDisplayDirection;
        CurrentOfferIndex--;
        LoadPass();
    }

    /// <summary>
    /// The direction is set here because GetNextOffer leaves it alone, whereas GetPreviousOffer
    /// sets its own.
    /// </summary>
    public override void ShowNextOffer()
    {
        (currentDirection, canCycleStateValue) = (nextDisplayDirection, true);
        base.ShowNextOffer();
    }

    public override void ShowPreviousOffer()
    {
        canCycleStateValue = true;
        base.ShowPreviousOffer();
    }

    public override void SetCurrentOfferIndex(int newOfferIndex, bool fromUserAction)
    {
        SendGotDismissedEvents();
        CurrentOfferIndex = newOfferIndex;
        offerShownIndex = currentOfferIndex;
        // The scroller has already moved to this page. Recording its visual keeps the next pass
        // from switching to it again.
        if (CurrentOffer is not null)
            currentDisplayObject = offerIdToLayout.GetValueOrDefault(CurrentOffer.Config.OfferId);
        if (fromUserAction)
            SendUserPagingEvents(PromoAnalytics.InteractionType.Cycle);
    }

    /// <summary>Does nothing while any active offer has a display of this table's type.</summary>
    public override void CloseDisplay()
    {
        if (PromoManager.HasActiveOffersForDisplay(GetMainDisplayType()) || CurrentOffer is null || !IsShowingDisplay)
            return;
        DismissCurrentOffer();
        // Read after the dismissal above, which has taken the current offer off the due list.
        IsCurrentDisplayAuto |= autoDisplays.Count > 0;
        Manager?.RemoveTable();
        Stop(cycleWait);
        (CurrentOfferIndex, currentDisplayObject, canCycleStateValue) = (ResetOfferValue, null, false);
        // Marks the start of the cooldown that ScheduleAutoDisplay measures.
        Preferences.SetText(CyclingStateKey, CurrentTimeText);
        // While the table is being disabled nothing new may start. Otherwise only a triggered
        // offer continues at once.
        if (!disabling && ScheduleAutoDisplay())
            GetNextOffer();
    }

    public override void Refresh()
    {
        if (showsAutoDisplays)
            LoadCyclingState();
        else if (hasOfferInQueue && !IsShowingDisplay && CurrentOffer is not null && CanShow)
            RequestCurrentLayout();
    }

    public void OnDisplayClosed()
    {
        var callback = OnCloseDisplayCallback;
        // Cleared before the call, so a handler that subscribes again from inside it is kept for
        // the next time.
        OnCloseDisplayCallback = null;
        callback?.Invoke();
    }

    protected override void OnOfferRemoved(Offer offer)
    {
        autoDisplays.Remove(offer);
        offerShownIndex = Math.Max(0, currentOfferIndex);
        if (OffersOfType.Count == 0)
            OnDisplayClosed();
    }

    protected override void OnDisabled()
    {
        // CloseDisplay leaves early while offers are active, so the timer has to be stopped here.
        Stop(cycleWait);
        canCycleStateValue = false;
        base.OnDisabled();
    }

    protected override void ReceivedLayout(Template? template, string offerId, DisplayType displayType) => newLayoutInstantiated |= CacheLayout(template, offerId);

    protected override void AddDisplayToScene(Node visual, string offerId)
    {
        if (!IsCurrentOffer(offerId) || !CanShow)
            return;
        if (Manager is null)
        {
            hasOfferInQueue = true;
            return;
        }

        if (visual != currentDisplayObject)
        {
            // Set before the switch, because the manager's call leads to the section, which reads
            // this index to scroll.
            offerShownIndex = currentOfferIndex;
            if (!Manager.SwitchDisplay(visual, currentDirection))
                return;
            currentDisplayObject = visual;
            SetOfferDisplayed(visual, offerId);
        }

        hasOfferInQueue = false;
        // Reached also when the visual was already on display, so the wait starts over in that
        // case too.
        ScheduleTableOfferCycling();
    }

    /// <summary>An offer without a usable visual is skipped, so that it can't hold back the others.</summary>
    void LoadPass()
    {
        // Loaded visuals are delivered during this call, so the flag below already covers them.
        RequestOffersAssets();
        if (newLayoutInstantiated)
        {
            newLayoutInstantiated = false;
            refreshLayoutsToShowAction?.Invoke();
        }

        if (CurrentOffer is { Config.OfferId: var offerId })
        {
            // With no visual to show, the offer just waits out one rotation period, and Advance
            // then moves past it.
            if (!TryGetLayout(offerId, out var visual))
                ScheduleTableOfferCycling();
            else if (CanShow)
                AddDisplayToScene(visual, offerId);
            else
                hasOfferInQueue |= visual != currentDisplayObject;
        }

        // Raised last, and also when nothing new was loaded. The section decides here whether to
        // show or collapse, so the visuals must already be in place.
        OnLayoutReceivedAction?.Invoke();
    }

    void DismissCurrentOffer()
    {
        if (CurrentOffer is not null)
            autoDisplays.Remove(CurrentOffer);
        SendGotDismissedEvents();
    }

    void RebuildAutoDisplays() =>
        autoDisplays = OffersOfType.FindAll(offer => showsAutoDisplays && offer.IsAutoDisplay(GetMainDisplayType(), offer == CurrentOffer));

    void LoadCyclingState()
    {
        if (!showsAutoDisplays)
            canCycleStateValue = false;
        else if (autoDisplays.Count > 0)
            ScheduleAutoDisplay();
    }

    void ScheduleTableOfferCycling()
    {
        Stop(cycleWait);
        if (secondsForOfferCycling < 1)
            return;
        // The wait is at least one second here, so Advance can't run inside this call and have its
        // opened gate closed again by the next line.
        StartCycle(secondsForOfferCycling);
        IsCurrentDisplayAuto = canCycleStateValue = false;
    }

    /// <summary>Returns true if a triggered offer is due, which does not wait for the cooldown.</summary>
    bool ScheduleAutoDisplay()
    {
        canCycleStateValue = autoDisplays.Count > 0;
        if (!canCycleStateValue)
            return false;
        IsCurrentDisplayAuto = true;
        if (autoDisplays[0].Config.OfferType == OfferType.Triggered)
            return true;
        // With 400 seconds left, the gate closes and Advance runs after 400 seconds. With none
        // left, the gate stays open.
        if (GetCooldownLeft(Preferences.GetText(CyclingStateKey)) is long left and > 0)
        {
            canCycleStateValue = false;
            StartCycle(left);
        }

        return false;
    }

    void StartCycle(float seconds)
    {
        Stop(cycleWait);
        if (seconds <= 0)
            Advance();
        else if (IsOn)
            cycleWait = StartRoutine(Cycle(seconds));
    }

    IEnumerator Cycle(float seconds)
    {
        // A touch sets the elapsed time back to 0. With a wait of 6 seconds and a touch after 5, a
        // full 6 seconds must pass again once the touch ends.
        for (var elapsed = 0f; elapsed < seconds; elapsed = IsTouched ? 0 : elapsed + Time.Delta)
            yield return null;
        Advance();
    }

    void Advance()
    {
        // Opened even if there is nothing to show, so an offer that comes later is not held back.
        canCycleStateValue = true;
        if (!HasDisplaysToShow)
            return;
        currentDirection = nextDisplayDirection;
        // A queued offer whose visual exists has not been seen yet, so it is shown before the
        // table steps on. Without a visual it is passed over.
        if (hasOfferInQueue && CurrentOffer is not null && TryGetLayout(CurrentOffer.Config.OfferId, out _))
            RequestCurrentLayout();
        else
            GetNextOffer();
    }
}

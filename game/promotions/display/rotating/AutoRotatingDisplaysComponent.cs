/*
 * Rotates through the offers on a timer. RestartSwitch starts RemovePreviousDisplay, which lets
 * the manager play the exit, closes the old display, moves to the next offer and requests its
 * layout. ReceivedLayout passes the instance to AddDisplayToScene, which shows it and schedules
 * Cycle, and Cycle calls RestartSwitch again. Closing stores the offer's id and the time, from
 * which OnRegister can resume the rotation.
 */
using System.Collections;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Shows the displays of all its offers in turn, typically as a badge. An offer stays in the rotation until it ends.</summary>
public class AutoRotatingDisplaysComponent : PromotionComponent
{
    /// <summary>
    /// Parts the offer id from the time in the stored state. An id containing this character would
    /// split into more than two parts, and LoadCyclingState would reset the rotation.
    /// </summary>
    const char Separator = '@';

    Routine? showDisplayRoutine;
    Routine? removeDisplayRoutine;

    public override int NumberOfDisplays => -1;

    public virtual bool CanCycle { get; set; }

    public override bool CanShow => CanCycle && HasDisplaysToShow && IsAllowedByLayout;

    public DefaultAutoRotatingDisplaysManager? PromotionComponentManager
    {
        get => (DefaultAutoRotatingDisplaysManager?)componentManager;
        set => componentManager = value;
    }

    public override void OnRegister(List<Offer> offers)
    {
        base.OnRegister(offers);
        LoadCyclingState();
        // No switch is scheduled for a single offer, so it would never appear.
        if (CanCycle && OffersOfType.Count > 1)
            return;
        CanCycle = true;
        RestartSwitch();
    }

    /// <summary>
    /// A switch is needed if nothing is current, or if the list grows from one offer to two: the
    /// single offer had no timer to bring on the second. Further offers just wait their turn.
    /// </summary>
    public override void OnOfferIsReady(Offer offer, List<Offer> offers)
    {
        var countBefore = OffersOfType.Count;
        if (OfferMeetsRequirementsToShow(offer) && UpdateOffers(offer, offers) >= 0
            && (CurrentOffer is null || (countBefore < 2 && OffersOfType.Count >= 2)))
            RestartSwitch();
    }

    public override void OnOfferDeactivated(Offer offer)
    {
        if (!OffersOfType.Contains(offer))
            return;
        DropLayoutInstance(offer.Config.OfferId);
        RemoveOffer(offer);
        // With one offer left there is nothing to rotate to, so the timer goes. If that offer is
        // already showing it simply stays; the switch below runs if the current offer ended or
        // nothing is showing.
        if (offer == CurrentOffer || OffersOfType.Count <= 1)
            Stop(showDisplayRoutine);
        if (offer == CurrentOffer || (!IsShowingDisplay && OffersOfType.Count == 1))
            RestartSwitch();
    }

    /// <summary>After the current offer has ended, the next one is the one that moved into its position.</summary>
    public override void GetNextOffer() =>
        CurrentOfferIndex = CurrentOffer is null ? 0 : OffersOfType.Contains(CurrentOffer) ? currentOfferIndex + 1 : currentOfferIndex;

    public override void CloseDisplay()
    {
        // Read before the dismissal events, which can end the offer and change CurrentOffer before
        // the state is saved.
        var offerId = CurrentOffer?.Config.OfferId;
        DestroyDisplayHolder();
        SendGotDismissedEvents();
        SaveCyclingState(offerId);
    }

    public void ResetBadgeCycling() => CurrentOfferIndex = ResetOfferValue;

    /// <summary>Schedules the next switch, if there is more than one offer. 0 means a full cooldown.</summary>
    public void ScheduleOfferCycling(double seconds)
    {
        if (OffersOfType.Count <= 1)
            return;
        Stop(showDisplayRoutine);
        showDisplayRoutine = StartRoutine(Cycle(seconds == 0 ? autoCooldownSeconds : (float)seconds));
    }

    protected override void OnEnabled()
    {
        displayGenerationType = PromoAnalytics.DisplayGenerationType.Auto;
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        disabling = true;
        PromoManager.UnregisterDisplayComponent(this);
        // Turns CanShow off, so that a layout arriving during or after the teardown is not shown.
        CanCycle = false;
        Stop(showDisplayRoutine);
        Stop(removeDisplayRoutine);
        PromotionComponentManager?.RemoveDisplay(true);
        // RemoveDisplay closes the display only if the manager has a live animator, so the holder
        // is destroyed here as well.
        DestroyDisplayHolder();
        DestroyLayoutInstances();
        ResetBadgeCycling();
        disabling = false;
    }

    protected override void ReceivedLayout(Template? template, string offerId, DisplayType displayType)
    {
        if (InstantiateForCurrentOffer(template, offerId) is { } instance && CanShow)
            AddDisplayToScene(instance, offerId);
    }

    protected override void AddDisplayToScene(Node element, string offerId)
    {
        if (IsShowingDisplay || IsElementMissing(element) || PromotionComponentManager is not { } manager)
            return;
        var holder = AddFrame(element);
        // If the manager refuses, currentDisplayObject stays unset and no switch is scheduled.
        if (!manager.ShowDisplay(holder))
            return;
        currentDisplayObject = holder;
        base.AddDisplayToScene(holder, offerId);
        ScheduleOfferCycling(0);
    }

    protected virtual IEnumerator Cycle(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        CanCycle = true;
        if (HasDisplaysToShow)
            RestartSwitch();
    }

    protected virtual void SaveCyclingState(string? lastShownOfferId)
    {
        if (lastShownOfferId is not null && autoCooldownSeconds != 0)
            StoredCyclingState = lastShownOfferId + Separator + CurrentTimeText;
    }

    /// <summary>Continues a stored rotation: the offer shown last comes next, after what is left of its time.</summary>
    protected virtual void LoadCyclingState()
    {
        if (autoCooldownSeconds == 0 || OffersOfType.Count == 0 || StoredCyclingState.Split(Separator) is not [var offerId, var time]
            || GetCooldownLeft(time) is not { } left)
        {
            ResetBadgeCycling();
            return;
        }

        // One less than the stored offer's index, because GetNextOffer adds one: an offer at index
        // 2 gives 1, and the next switch shows index 2 again. An offer no longer in the list gives
        // 0.
        CurrentOfferIndex = GetOfferIndexInList(offerId) is >= 0 and var index ? index - 1 : 0;
        CanCycle = true;
        ScheduleOfferCycling(Math.Max(0, left));
    }

    void RestartSwitch()
    {
        // Replaces a switch that is still waiting, so two cannot both advance the index. The exit
        // animation runs in the manager's own routine and carries on.
        Stop(removeDisplayRoutine);
        removeDisplayRoutine = StartRoutine(RemovePreviousDisplay());
    }

    IEnumerator RemovePreviousDisplay()
    {
        PromotionComponentManager?.RemoveDisplay(false);
        // Closing destroys the holder, so it must wait for the exit animation. Without a manager
        // the comparison is false and the wait is skipped.
        while (PromotionComponentManager?.HasExitAnimationEnded == false)
            yield return null;
        if (IsShowingDisplay)
            CloseDisplay();
        // The dismissal events may have ended the offer, and so have shown the next one already.
        if (IsShowingDisplay)
            yield break;
        GetNextOffer();
        RequestCurrentLayout();
    }
}

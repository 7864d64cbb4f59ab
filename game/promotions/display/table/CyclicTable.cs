/*
 * Runs a table of offers in which one page shows at a time. Choosing a page sets CurrentOfferIndex
 * and requests its layout; when that reaches ReceivedLayout, AddDisplayToScene hands it to the
 * manager if CanShow allows, and otherwise it is marked as queued. A page that was shown leads to
 * SaveCyclingState, which restarts the page timer, while closing stores the time and may start the
 * cooldown. One routine, showDisplayRoutine, serves both waits, and StartCycle clears
 * canCycleStateValue until the wait ends or a click or ShowOffer sets it again. LeavePage reads
 * the old index, so it runs before the index moves.
 */
using System.Collections;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>
/// Shows its offers one page at a time, with arrows and dots. It turns the page on a timer and, if it shows automatic displays, opens
/// by itself after a cooldown. It needs at least two offers.
/// </summary>
public partial class CyclicTable : PromotionComponent
{
    /// <summary>Below 1 there is no timed paging.</summary>
    public int secondsForOfferCycling;
    public DisplayDirection previousDisplayDirection = DisplayDirection.FromLeft;
    public DisplayDirection nextDisplayDirection = DisplayDirection.FromRight;

    /// <summary>The positions of the offers that are still to be shown automatically.</summary>
    List<int> autoDisplaysIndexes = [];
    Routine? showDisplayRoutine;
    bool canCycleStateValue;
    bool closing;
    DisplayDirection currentDirection;

    public override int NumberOfDisplays => -1;

    public virtual bool CanCycle
    {
        // A triggered current offer may show even while a wait has cleared the stored value.
        get => canCycleStateValue || IsCurrentOfferTriggered;
        set => canCycleStateValue = value;
    }

    public bool CanAutoCycling => ShowsAutoDisplays && CanCycle;

    public bool CanCycleWhileOpened => secondsForOfferCycling > 0 && CanCycle;

    /// <summary>
    /// Either route needs CanCycle; a table without automatic displays also needs a page time of at
    /// least 1.
    /// </summary>
    public override bool CanShow => (CanAutoCycling || CanCycleWhileOpened) && HasDisplaysToShow && IsAllowedByLayout;

    public IPromotionCyclicTableComponentManager? PromotionComponentManager
    {
        get => (IPromotionCyclicTableComponentManager?)componentManager;
        set => componentManager = value;
    }

    public override void OnRegister(List<Offer> offers)
    {
        // The order matters: the index list is built from the registered offers, LoadCyclingState
        // uses it to set IsCurrentDisplayAuto and the cooldown, and GetNextOffer then picks the
        // first page from that list and flag.
        base.OnRegister(offers);
        UpdateAutoDisplaysIndexesList();
        SetupAssets();
        LoadCyclingState();
        GetNextOffer();
    }

    public override void Refresh()
    {
        if (ShowsAutoDisplays)
            LoadCyclingState();
        else if (hasOfferInQueue && !IsShowingDisplay && CurrentOffer is not null && CanShow)
            RequestCurrentLayout();
    }

    public override void OnOfferIsReady(Offer offer, List<Offer> offers)
    {
        base.OnOfferIsReady(offer, offers);
        if (!OffersOfType.Contains(offer))
            return;
        UpdateAutoDisplaysIndexesList();
        UpdateControls();
    }

    public override void OnOfferDeactivated(Offer offer)
    {
        if (!OffersOfType.Contains(offer))
            return;
        if (offer == CurrentOffer)
            CloseDisplay();
        // Later offers move down one place when this one goes, so removing position 1 turns [0, 1,
        // 3] into [0, 2]. The lookup needs the offer to be still in the list, hence before
        // RemoveOffer.
        if (OffersOfType.IndexOf(offer) is >= 0 and var position)
            autoDisplaysIndexes = [.. autoDisplaysIndexes.Where(index => index != position).Select(index => index > position ? index - 1 : index)];
        RemoveOffer(offer);
        if (offer == CurrentOffer && !closing)
            CurrentOfferIndex = ResetOfferValue;
        UpdateControls();
    }

    public override void GetNextOffer()
    {
        if (CurrentOffer is not null)
            LeavePage();
        // A closed table opens on its first automatic offer, so [2, 3] opens page 2. Otherwise the
        // index plus one goes to the setter as it is, with no wrap-around here.
        CurrentOfferIndex = CurrentOffer is null && IsCurrentDisplayAuto && autoDisplaysIndexes is [var first, ..] ? first : currentOfferIndex + 1;
        RequestSurroundingOffersAssets();
    }

    public void GetPreviousOffer()
    {
        if (CurrentOffer is null)
            return;
        LeavePage();
        currentDirection = previousDisplayDirection;
        CurrentOfferIndex = currentOfferIndex - 1;
        RequestSurroundingOffersAssets();
    }

    public void ShowNextOffer()
    {
        // StartCycle clears this while the page timer runs, so without this line CanShow could
        // refuse the clicked page.
        canCycleStateValue = true;
        currentDirection = nextDisplayDirection;
        GetNextOffer();
        PromotionComponentManager?.OnNextOfferButtonClick();
        ReportPaging();
    }

    public void ShowPreviousOffer()
    {
        canCycleStateValue = true;
        GetPreviousOffer();
        PromotionComponentManager?.OnPreviousOfferButtonClick();
        ReportPaging();
    }

    public override bool ShowOffer(Offer offer)
    {
        displayGenerationType = PromoAnalytics.DisplayGenerationType.Manual;
        if (GetOfferIndexInList(offer.Config.OfferId) is not (>= 0 and var index))
            return false;
        // A pending wait would otherwise end later and turn the page chosen here.
        Stop(showDisplayRoutine);
        base.ShowOffer(offer);
        CurrentOfferIndex = index;
        canCycleStateValue = true;
        RequestSurroundingOffersAssets();
        return true;
    }

    /// <summary>The layout instances stay cached for the next opening.</summary>
    public override void CloseDisplay()
    {
        if (CurrentOffer is null || !IsShowingDisplay || closing)
            return;
        closing = true;
        LeavePage();
        IsCurrentDisplayAuto = autoDisplaysIndexes.Count > 0;
        Stop(showDisplayRoutine);
        CurrentOfferIndex = ResetOfferValue;
        currentDisplayObject = null;
        // Before the state is saved, because a triggered offer then opens the table again at once.
        PromotionComponentManager?.RemoveTable();
        UpdateControls();
        SaveCyclingState(null);
        closing = false;
    }

    protected override void OnEnabled()
    {
        displayGenerationType = PromoAnalytics.DisplayGenerationType.Auto;
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        // With this set, SaveCyclingState starts no new wait on a component that is being switched
        // off.
        disabling = true;
        PromoManager.UnregisterDisplayComponent(this);
        canCycleStateValue = false;
        Stop(showDisplayRoutine);
        CloseDisplay();
        // CloseDisplay returns early if nothing was showing, so a page that was only selected is
        // cleared here.
        CurrentOfferIndex = ResetOfferValue;
        DestroyLayoutInstances();
        DestroyControls();
        disabling = false;
    }

    protected override void ReceivedLayout(Template? template, string offerId, DisplayType displayType)
    {
        if (InstantiateForCurrentOffer(template, offerId) is not { } instance)
            return;
        // A refused page stays selected, and Cycle or Refresh can request its layout again later.
        if (CanShow)
            AddDisplayToScene(instance, offerId);
        else
            hasOfferInQueue = true;
    }

    protected override void AddDisplayToScene(Node element, string offerId)
    {
        if (!IsCurrentOffer(offerId) || element == currentDisplayObject || IsElementMissing(element) || !CanShow)
            return;
        if (PromotionComponentManager is not { } manager)
        {
            hasOfferInQueue = true;
            return;
        }

        var holder = AddFrame(element);
        // A refusal leaves currentDisplayObject and the page timer as they were.
        if (!manager.SwitchDisplay(holder, currentDirection))
            return;
        currentDisplayObject = holder;
        UpdateControls();
        base.AddDisplayToScene(element, offerId);
        hasOfferInQueue = false;
        SaveCyclingState(offerId);
    }

    /// <summary>
    /// After a cooldown the selected page may be waiting in the queue, and it is then requested
    /// again instead of being skipped. After a page time nothing is normally queued, because
    /// AddDisplayToScene cleared the flag, so the next page is taken.
    /// </summary>
    protected virtual IEnumerator Cycle(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        canCycleStateValue = true;
        if (OffersOfType.Count <= 1)
            yield break;
        currentDirection = nextDisplayDirection;
        if (hasOfferInQueue && CurrentOffer is not null)
            RequestCurrentLayout();
        else
            GetNextOffer();
    }

    protected virtual void LoadCyclingState()
    {
        if (!ShowsAutoDisplays)
            canCycleStateValue = false;
        else if (autoDisplaysIndexes.Count > 0)
            ScheduleAutoDisplay();
    }

    /// <summary>While the table is open this restarts the page time; once it is closed this starts the cooldown.</summary>
    protected virtual void SaveCyclingState(string? lastShownOfferId)
    {
        if (CurrentOffer is not null && !disabling)
        {
            // Needed here because ScheduleTableOfferCycling returns without replacing the old wait
            // when the page time is below 1.
            Stop(showDisplayRoutine);
            ScheduleTableOfferCycling();
            return;
        }

        canCycleStateValue = false;
        StoredCyclingState = CurrentTimeText;
        if (!disabling)
            ScheduleAutoDisplay();
    }

    /// <summary>
    /// With no automatic offers left, the table may not open by itself. A triggered first offer
    /// ignores the cooldown and, during a close, is fetched at once. For other types a cooldown
    /// still running starts a wait; null or 0 left keeps canCycleStateValue true, so the next
    /// layout may show.
    /// </summary>
    void ScheduleAutoDisplay()
    {
        canCycleStateValue = autoDisplaysIndexes.Count > 0;
        if (!canCycleStateValue)
            return;
        IsCurrentDisplayAuto = true;
        if (OffersOfType[autoDisplaysIndexes[0]].Config.OfferType == OfferType.Triggered)
        {
            if (closing)
                GetNextOffer();
        }
        else if (GetCooldownLeft(StoredCyclingState) is long left and > 0)
            StartCycle(left);
    }

    void ScheduleTableOfferCycling()
    {
        if (secondsForOfferCycling < 1)
            return;
        IsCurrentDisplayAuto = false;
        StartCycle(secondsForOfferCycling);
    }

    void StartCycle(float seconds)
    {
        canCycleStateValue = false;
        Stop(showDisplayRoutine);
        showDisplayRoutine = StartRoutine(Cycle(seconds));
    }

    void UpdateAutoDisplaysIndexesList()
    {
        // The entries are positions in OffersOfType: if the first and third of three offers
        // qualify, the list is [0, 2].
        if (ShowsAutoDisplays)
            autoDisplaysIndexes = [.. OffersOfType.Index().Where(entry => entry.Item.IsAutoDisplay(GetMainDisplayType(), entry.Item == CurrentOffer)).Select(entry => entry.Index)];
    }

    void LeavePage()
    {
        autoDisplaysIndexes.Remove(currentOfferIndex);
        SendGotDismissedEvents();
    }

    void ReportPaging()
    {
        displayGenerationType = PromoAnalytics.DisplayGenerationType.Cycle;
        SendClickEvent(PromoAnalytics.InteractionType.Cycle);
    }

    /// <summary>The neighbours' layouts are requested only so that the delivery delegate has them ready.</summary>
    void RequestSurroundingOffersAssets()
    {
        var count = DisplaysToShow.Count;
        if (CurrentOffer is null || count < 2)
            return;
        // The current page is requested first, then the previous and the next: with 4 displays at
        // index 0 these are 0, 3 and 1. Distinct matters for 2 displays, where previous and next
        // coincide. ToArray fixes the choice before a request can move the index.
        foreach (var display in new[] { 0, count - 1, 1 }.Distinct().Select(step => DisplaysToShow[(currentOfferIndex + step) % count]).ToArray())
            RequestLayoutFromPromotionDisplay(display);
    }
}

using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>
/// Puts offers on screen. While enabled it is registered for its display types and receives their offers in priority order. A manager
/// on the same node places the displays.
/// </summary>
public abstract partial class PromotionComponent : Component, IPromotionComponent
{
    /// <summary>As <see cref="CurrentOfferIndex"/>, selects the last offer.</summary>
    public const int GetPreviousOfferValue = -1;

    /// <summary>As <see cref="CurrentOfferIndex"/>, selects no offer.</summary>
    public const int ResetOfferValue = -2;

    /// <summary>The first is the main type; offers without a display of that type are dropped.</summary>
    public DisplayType[] displayTypes = [];
    public string promotionComponentName = "";

    /// <summary>Components of one family share their stored cycling state.</summary>
    public string promotionComponentFamily = "";
    public int numberOfDisplays = -1;
    public uint autoCooldownSeconds;
    public bool showsAutoDisplays;
    public TernaryBoolean sendAnalyticsEvents = TernaryBoolean.Yes;
    public TernaryBoolean keepInFocusIfDeactivatedWhileOnFocus = TernaryBoolean.No;
    public Template? exitButtonTemplate;

    protected PromoAnalytics.DisplayGenerationType displayGenerationType;
    protected int currentOfferIndex = -1;

    /// <summary>A display is waiting to be shown.</summary>
    protected bool hasOfferInQueue;

    /// <summary>The display holder on screen.</summary>
    protected Node? currentDisplayObject;
    protected IGenericPromotionComponentManager? componentManager;
    protected internal bool disabling;

    public Offer? CurrentOffer { get; set; }

    public List<Offer> OffersOfType { get; set; } = [];

    /// <summary>The main-type display of each entry of <see cref="OffersOfType"/>.</summary>
    public List<PromotionDisplay> DisplaysToShow { get; set; } = [];

    public bool IsCurrentDisplayAuto { get; set; }

    /// <summary>Also selects the current offer. Stepping past either end wraps around; a value below -1 selects none and reads as -1.</summary>
    public int CurrentOfferIndex
    {
        get => currentOfferIndex;
        set
        {
            var count = OffersOfType.Count;
            currentOfferIndex = value < -1 || count == 0 ? -1 : value == GetPreviousOfferValue ? count - 1 : value >= count ? 0 : value;
            CurrentOffer = currentOfferIndex < 0 ? null : OffersOfType[currentOfferIndex];
        }
    }

    public DisplayType[] DisplayTypes => displayTypes;

    public PromoAnalytics.DisplayGenerationType DisplayGenerationType => displayGenerationType;

    public virtual int NumberOfDisplays => numberOfDisplays;

    public virtual TernaryBoolean SendAnalyticsEvents => sendAnalyticsEvents;

    public virtual TernaryBoolean KeepInFocusIfDeactivatedWhileOnFocus => keepInFocusIfDeactivatedWhileOnFocus;

    public virtual string PromotionComponentName => promotionComponentName;

    public virtual string PromotionComponentFamily => promotionComponentFamily;

    public virtual bool ShowsAutoDisplays => showsAutoDisplays;

    public virtual bool CanShow => HasDisplaysToShow;

    public bool HasDisplaysToShow => DisplaysToShow.Count > 0;

    public bool IsShowingDisplay => currentDisplayObject.Alive();

    public bool ShouldSendAnalyticsEvents => IsYes(CurrentDisplay?.SendAnalyticsEvents, SendAnalyticsEvents);

    public bool ShouldKeepInFocusIfDeactivatedWhileOnFocus => IsYes(CurrentDisplay?.KeepInFocusIfDeactivatedWhileOnFocus, KeepInFocusIfDeactivatedWhileOnFocus);

    protected PromotionDisplay? CurrentDisplay => CurrentOffer?.GetDisplay(GetMainDisplayType());

    protected bool IsCurrentOfferTriggered => CurrentOffer?.Config.OfferType == OfferType.Triggered;

    protected bool IsAllowedByLayout => PromoManager.LayoutDelegate.CanShowPromotionDisplayForComponent(this);

    public virtual DisplayType GetMainDisplayType(bool isAnalyticsDisplayType = false) => displayTypes[0];

    public virtual bool OfferMeetsRequirementsToShow(Offer offer) => offer.GetDisplay(GetMainDisplayType()) is not null;

    public int GetOfferIndexInList(string offerId) => OffersOfType.FindIndex(offer => offer.Config.OfferId == offerId);

    public bool OfferIndexInListIsValid(int index) => index >= 0 && index < OffersOfType.Count;

    /// <summary>Selects the next offer and requests its layout.</summary>
    public abstract void GetNextOffer();

    /// <summary>Tries again to show a display that was held back.</summary>
    public virtual void Refresh()
    {
        if (!IsShowingDisplay && CurrentOffer is not null && IsAllowedByLayout)
            RequestCurrentLayout();
    }

    public virtual void OnRegister(List<Offer> offers)
    {
        SetOffers(offers);
        // After a reconnection the offers are new objects, and kept layouts still refer to the old ones.
        foreach (var offer in OffersOfType)
            if (TryGetLayout(offer.Config.OfferId, out var layout) && layout.IsLive)
                SetOfferOf(layout, offer);
        if (CurrentOffer is not null)
            CurrentOfferIndex = GetOfferIndexInList(CurrentOffer.Config.OfferId) is >= 0 and var index ? index : currentOfferIndex;
    }

    public virtual void OnPromotionSystemLoad()
    {
        SetOffers([]);
        CurrentOfferIndex = ResetOfferValue;
    }

    public virtual void OnOfferIsReady(Offer offer, List<Offer> offers)
    {
        if (!OfferMeetsRequirementsToShow(offer) || UpdateOffers(offer, offers) is not (>= 0 and var index))
            return;
        if (CurrentOffer is null)
            GetNextOffer();
        else if (ShouldFetchAssetForOffer(index))
            RequestLayoutFromPromotionDisplay(DisplaysToShow[index]);
    }

    public virtual void OnOfferDeactivated(Offer offer)
    {
        if (!OffersOfType.Contains(offer))
            return;
        if (offer != CurrentOffer)
        {
            RemoveOffer(offer);
            return;
        }

        CloseDisplay();
        RemoveOffer(offer);
        CurrentOfferIndex = currentOfferIndex - 1;
        GetNextOffer();
    }

    public virtual bool ShowOffer(Offer offer)
    {
        IsCurrentDisplayAuto = false;
        return true;
    }

    public virtual void CloseDisplay()
    {
        if (CurrentOffer is not { } offer)
            return;
        SendGotDismissedEvents();
        offer.ActivatePopUpTriggerAndDeactivateDismissTrigger();
        GetNextOffer();
        PromoManager.LayoutDelegate.RefreshPromotionComponents();
    }

    public void SendGotDismissedEvents() => CurrentOffer?.SendGotDismissedEvents(GetMainDisplayType().GetName());

    /// <summary>Reports the close click. The manager closes the display afterwards.</summary>
    public void OnBackButtonPress() => SendClickEvent(PromoAnalytics.InteractionType.Close);

    protected override void OnEnabled()
    {
        componentManager = Get<IGenericPromotionComponentManager>();
        PromoManager.RegisterDisplayComponent(this);
    }

    protected override void OnDisabled()
    {
        disabling = true;
        PromoManager.UnregisterDisplayComponent(this);
        if (IsShowingDisplay)
            CloseDisplay();
        DestroyLayoutInstances();
        disabling = false;
    }

    protected override void OnDestroyed() => DestroyLayoutInstances();

    protected bool IsCurrentOffer(string offerId) => CurrentOffer?.Config.OfferId == offerId;

    protected void SendClickEvent(PromoAnalytics.InteractionType interaction)
    {
        if (CurrentOffer is not null)
            PromoAnalytics.SendClickEvent(interaction, CurrentOffer.Config, GetMainDisplayType(true).GetName(), displayGenerationType);
    }

    /// <summary>Takes a new list from the engine, keeping the current offer selected. Returns the ready offer's position, or -1.</summary>
    protected int UpdateOffers(Offer readyOffer, List<Offer> offers)
    {
        if (CurrentOffer is not null && OffersOfType.Contains(CurrentOffer) && !offers.Contains(CurrentOffer))
            offers.Insert(Math.Clamp(currentOfferIndex, 0, offers.Count), CurrentOffer);
        SetOffers(offers);
        FollowCurrentOffer();
        return GetOfferIndexInList(readyOffer.Config.OfferId);
    }

    /// <summary>Removes an offer and its display. Another current offer stays selected; a removed one stays until the index is set.</summary>
    protected void RemoveOffer(Offer offer)
    {
        OffersOfType.Remove(offer);
        DisplaysToShow.RemoveAll(display => display.OfferId == offer.Config.OfferId);
        FollowCurrentOffer();
    }

    static bool IsYes(TernaryBoolean? ofDisplay, TernaryBoolean ofComponent) =>
        (ofDisplay is null or TernaryBoolean.Default ? ofComponent : ofDisplay) == TernaryBoolean.Yes;

    void SetOffers(List<Offer> offers)
    {
        var type = GetMainDisplayType();
        OffersOfType = offers.FindAll(offer => offer.GetDisplay(type) is not null);
        DisplaysToShow = OffersOfType.ConvertAll(offer => offer.GetDisplay(type)!);
    }

    void FollowCurrentOffer()
    {
        if (CurrentOffer is not null && OffersOfType.IndexOf(CurrentOffer) is >= 0 and var index)
            currentOfferIndex = index;
    }
}

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Gridora.Engine;

namespace Gridora.Promotions;

// Requests, fills and caches the layouts of the displays, and stores the cycling state.
public abstract partial class PromotionComponent
{
    /// <summary>Read it with <see cref="TryGetLayout"/>: an entry may have been destroyed.</summary>
    protected Dictionary<string, Node> offerIdToLayout = [];

    /// <summary>Whether every set component of a layout receives the offer's set data, instead of only the first.</summary>
    protected virtual bool ProcessesAllSets => false;

    protected string CyclingStateKey => PromotionComponentFamily.Length > 0 ? PromotionComponentFamily : PromotionComponentName;

    /// <summary>The text stored for this component's family or name; empty if there is none.</summary>
    protected string StoredCyclingState
    {
        get => PromoSystem.Instance.LoadFromPromoSystemDomain<string>(CyclingStateKey, out var state) ? state : "";
        set => PromoSystem.Instance.SaveInPromoSystemDomain(CyclingStateKey, value);
    }

    protected static string CurrentTimeText => PromoManager.CurrentTimestamp.ToString(CultureInfo.InvariantCulture);

    public void RequestLayoutFromPromotionDisplay(PromotionDisplay? display)
    {
        if (display is not { DisplayName.Length: > 0 } || GetOfferIndexInList(display.OfferId) is not (>= 0 and var index))
            return;
        if (TryGetLayout(display.OfferId, out var layout))
            AddDisplayToScene(layout, display.OfferId);
        else
            PromoManager.DeliveryDelegate?.LoadLayoutForOffer(
                OffersOfType[index].Config.CampaignId, display.OfferId, display.DisplayName, display.DisplayType, ReceivedLayout);
    }

    /// <summary>Copies a layout and fills it with the offer's data. The copy is returned inactive.</summary>
    public Node InstantiateLayout(Template template, Offer offer, Node? parent = null)
    {
        var instance = template.Copy(parent);
        foreach (var sets in instance.AllBelow<PromoSetComponent>(withInactive: true).Take(ProcessesAllSets ? int.MaxValue : 1))
            sets.ProcessPromoSet(offer.GetDisplaySetsInformation(GetMainDisplayType()));
        foreach (var action in instance.AllBelow<ActionComponent>(withInactive: true))
            action.SetPromotionComponent(this);
        SetOfferOf(instance, offer);
        if (instance.Alive())
            instance.SetActive(false);
        return instance;
    }

    public void DestroyLayoutInstances()
    {
        foreach (var offerId in offerIdToLayout.Keys.ToArray())
            DestroyLayoutInstance(offerId);
    }

    protected virtual bool ShouldFetchAssetForOffer(int offerIndex) => true;

    /// <summary>Shows the template's own tree. Subclasses override this to show a copy.</summary>
    protected virtual void ReceivedLayout(Template? template, string offerId, DisplayType displayType)
    {
        if (template is not null)
            AddDisplayToScene(offerIdToLayout[offerId] = template.Root, offerId);
    }

    protected virtual void AddDisplayToScene(Node holder, string offerId) => SetOfferDisplayed(holder, offerId);

    /// <summary>Marks the current offer's display as shown, focuses it and reports the impression.</summary>
    protected virtual void SetOfferDisplayed(Node element, string offerId)
    {
        if (CurrentOffer is not { } offer)
            return;
        if (ShouldKeepInFocusIfDeactivatedWhileOnFocus)
            offer.AddFocusedCountAndRegisterForDismissedEvent(GetMainDisplayType().GetName());
        CurrentDisplay?.Shown = true;
        if (ShouldSendAnalyticsEvents)
            PromoAnalytics.SendImpressionEvent(offer.Config, GetMainDisplayType(true).GetName(), displayGenerationType);
    }

    /// <summary>Returns the display holder for a layout instance: by default the instance itself.</summary>
    protected virtual Node AddFrame(Node element) => element;

    protected void RequestCurrentLayout() => RequestLayoutFromPromotionDisplay(DisplaysToShow.ElementAtOrDefault(currentOfferIndex));

    protected bool TryGetLayout(string offerId, [NotNullWhen(true)] out Node? layout) => offerIdToLayout.TryGetValue(offerId, out layout) && layout.Alive();

    /// <summary>The cached instance for a delivered layout; null if the delivery is empty, late or for another offer than the current one.</summary>
    protected Node? InstantiateForCurrentOffer(Template? template, string offerId)
    {
        if (template is null || !IsOn || !IsCurrentOffer(offerId))
            return null;
        return TryGetLayout(offerId, out var cached) ? cached : offerIdToLayout[offerId] = InstantiateLayout(template, CurrentOffer!);
    }

    /// <summary>Drops an offer's cached instance. One that is on screen is destroyed when its display closes.</summary>
    protected void DropLayoutInstance(string offerId)
    {
        if (IsShowingDisplay && IsCurrentOffer(offerId))
            offerIdToLayout.Remove(offerId);
        else
            DestroyLayoutInstance(offerId);
    }

    protected void DestroyDisplayHolder()
    {
        if (currentDisplayObject.Alive())
            currentDisplayObject.Destroy();
        currentDisplayObject = null;
    }

    protected bool IsElementMissing(Node element)
    {
        if (!element.Alive())
            Log.Warning($"{Node.Path}: the element of the display is missing");
        return !element.Alive();
    }

    /// <summary>The seconds left of the cooldown that began at a stored time; null if the text is not a time.</summary>
    protected long? GetCooldownLeft(string storedTime) =>
        long.TryParse(storedTime, CultureInfo.InvariantCulture, out var time) ? time + autoCooldownSeconds - PromoManager.CurrentTimestamp : null;

    static void SetOfferOf(Node layout, Offer offer) => layout.AllBelow<IOfferDependent>(withInactive: true).ForEach(part => part.SetOffer(offer));

    void DestroyLayoutInstance(string offerId)
    {
        if (offerIdToLayout.Remove(offerId, out var layout) && layout.Alive() && layout.IsLive)
            layout.Destroy();
    }
}

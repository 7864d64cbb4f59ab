using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>
/// Owns the loaded offers and applies the clock to them. Processing is re-entrant: an offer may publish an event while the clock is
/// applied, and each publication applies the clock again.
/// </summary>
public sealed partial class PromoSystem
{
    /// <summary>
    /// The most state changes of an offer, or activations of a trigger, in one clock update; the rest follow in the next ones. A short
    /// period counted from an old date would otherwise freeze the game.
    /// </summary>
    internal const int MaxCatchUpSteps = 100;

    readonly List<Offer> activeOffers = [];
    readonly List<StoreChanges> activeStoreChanges = [];

    static PromoSystem() => Statics.OnReset(() => Instance = new());

    PromoSystem() { }

    public static PromoSystem Instance { get; private set; } = new();

    /// <summary>All offers of the loaded campaigns, in load order.</summary>
    public List<Offer> Offers { get; } = [];

    public IReadOnlyList<StoreChanges> ActiveStoreChanges => activeStoreChanges;

    public Action<OfferConfig>? OfferDeactivatedCallback { get; set; }

    /// <summary>The clock value last applied to the offers.</summary>
    public long CurrentTimestamp { get; set; }

    public DataAccessPersistenceManager DataAccessPersistenceManager { get; } = new();

    public void SetCurrentTimestamp(long time, bool force)
    {
        if ((CurrentTimestamp >= time && !force) || PromoManager.DataAccessDelegate is { HasData: false })
            return;
        CurrentTimestamp = time;
        for (var i = 0; i < Offers.Count; i++)
            Offers[i].SetCurrentTimestamp(time);
    }

    public void AddOffer(Offer offer)
    {
        if (!Offers.Contains(offer))
            Offers.Add(offer);
        AddToActive(offer);
    }

    public void AddToActive(Offer offer)
    {
        if (offer is not { IsEnabled: true, OfferState: OfferState.Active, IsInterrupted: false } || activeOffers.Contains(offer))
            return;
        OfferActivated(offer);
        ActivateStoreChange(offer.Config.StoreChanges);
    }

    public void OfferActivated(Offer offer)
    {
        if (activeOffers.Contains(offer))
            return;
        activeOffers.Add(offer);
        activeOffers.Sort(OfferPriorityComparer.Instance);
    }

    /// <summary>Raises the deactivation callback even if the offer was not active.</summary>
    public void OfferDeactivated(Offer offer)
    {
        activeOffers.Remove(offer);
        RemoveOfferFromComponents(offer);
        OfferDeactivatedCallback?.Invoke(offer.Config);
    }

    public void ActivateStoreChange(StoreChanges[]? changes) => activeStoreChanges.AddRange(changes ?? []);

    public void DeactivateStoreChange(StoreChanges[]? changes)
    {
        foreach (var change in changes ?? [])
            activeStoreChanges.Remove(change);
    }

    public List<string> GetActiveOfferIds() => activeOffers.ConvertAll(offer => offer.Config.OfferId);

    /// <summary>Does not consider whether the offers are visible or ready.</summary>
    public bool HasActiveOffersForDisplay(DisplayType type) => activeOffers.Exists(offer => offer.GetDisplay(type) is not null);

    public Offer? GetOffer(string name) => Offers.Find(offer => offer.Config.OfferName == name);

    /// <summary>The game knows offers only by their ids.</summary>
    public Offer? GetOfferById(string offerId) => Offers.Find(offer => offer.Config.OfferId == offerId);

    public void SetIsReady(bool isReady, string offerName) => GetOffer(offerName)?.SetIsReady(isReady);

    public TimeSpan GetOfferRemainingActiveTime(string offerName) => GetOffer(offerName)?.GetRemainingActiveTime() ?? TimeSpan.Zero;

    /// <summary>Restarts all offers, for the flow simulator.</summary>
    public void Reset()
    {
        activeOffers.Clear();
        activeStoreChanges.Clear();
        foreach (var offer in Offers)
            offer.Reset();
        CurrentTimestamp = 0;
    }

    public void CleanUp()
    {
        UnloadLayoutsAndConfigurations();
        PromoEventDispatcher.CleanUp();
        Offers.Clear();
        activeOffers.Clear();
        activeStoreChanges.Clear();
        ComponentPerDisplayType.Clear();
        DataAccessPersistenceManager.ClearPersistenceKeys();
        ActionManager.ClearWaitingActions();
        CurrentTimestamp = 0;
    }

    public void UnloadLayoutsAndConfigurations()
    {
        if (PromoManager.DeliveryDelegate is not { } delivery)
            return;
        foreach (var offer in Offers)
        {
            foreach (var display in offer.Displays ?? [])
                delivery.UnloadLayout(offer.Config.CampaignId, display.DisplayName);
            delivery.UnloadConfiguration(offer.Config.CampaignId);
        }
    }
}

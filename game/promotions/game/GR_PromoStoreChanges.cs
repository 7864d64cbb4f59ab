/*
 * Keeps one replacement per product id, in a dictionary that GR_PromoManager drives: it clears the
 * entries at session start, adds them when an offer is ready and removes them when the offer ends.
 * Readers look a product up and get either the raw entry or an info that also checks the offer and
 * gives its remaining time.
 */
using Gridora.Core;

namespace Gridora.Promotions;

/// <summary>The shop products that active offers replace with others.</summary>
public sealed class GR_PromoStoreChanges : BaseManager
{
    public static readonly PromoStoreChangeInfo NULL_PROMO_STORE_CHANGE_INFO = new("", "", "", 0);

    readonly Dictionary<string, PromoStoreChange> storeChangesByProduct = [];

    /// <summary>Raised after each activation or deactivation of an offer with store changes.</summary>
    public event Action? OnStoreChangesRefresh;

    public static GR_PromoStoreChanges? Instance => Managers.Get<GR_PromoStoreChanges>();

    /// <summary>Of two offers that replace the same product, the later one wins.</summary>
    public void OnStoreChangePromoActivated(OfferConfig offer)
    {
        // An offer can be reported ready more than once; the indexer then rewrites the same entry,
        // where Add would throw.
        foreach (var change in offer.StoreChanges)
            storeChangesByProduct[change.ProductToDeactivate] = new(offer.OfferId, change.ProductToDeactivate, change.ProductToActivate);
        OnStoreChangesRefresh?.Invoke();
    }

    public void OnStoreChangePromoDeactivated(OfferConfig offer)
    {
        // Comparing the offer id keeps an entry that a later offer has taken over. Removing during
        // enumeration is allowed for Dictionary in modern .NET.
        foreach (var (productId, change) in storeChangesByProduct)
            if (change.OfferId == offer.OfferId)
                storeChangesByProduct.Remove(productId);
        OnStoreChangesRefresh?.Invoke();
    }

    /// <summary>
    /// Raises no refresh event.
    /// </summary>
    public void OnPromoSystemReset() => storeChangesByProduct.Clear();

    public PromoStoreChange? GetStoreChangeForProduct(string productId) => storeChangesByProduct.GetValueOrDefault(productId);

    /// <summary>
    /// Unlike the info lookup, this does not ask whether the offer is still active.
    /// </summary>
    public bool ExistsStoreChangeForProduct(string productId) => storeChangesByProduct.ContainsKey(productId);

    /// <summary>
    /// Gives one info per entry, including empty ones for inactive offers.
    /// </summary>
    public List<PromoStoreChangeInfo> GetAllStoreChangeInfos() => [.. storeChangesByProduct.Keys.Select(GetStoreChangeInfoForProduct)];

    /// <summary>The empty info unless the replacing offer is active.</summary>
    public PromoStoreChangeInfo GetStoreChangeInfoForProduct(string productId) =>
        GetStoreChangeForProduct(productId) is { } change && GR_PromoManager.Instance?.IsOfferActive(change.OfferId) == true
            && PromoSystem.Instance.GetOfferById(change.OfferId) is { } offer
            ? new(change.OfferId, change.ProductIdToActivate, productId, offer.GetRemainingActiveTime().TotalSeconds)
            : NULL_PROMO_STORE_CHANGE_INFO;

    public sealed record PromoStoreChange(string OfferId, string ProductIdToDeactivate, string ProductIdToActivate);

    /// <summary>
    /// The activated product comes before the deactivated one, the reverse of PromoStoreChange; as
    /// both are strings, a swap would compile.
    /// </summary>
    public readonly record struct PromoStoreChangeInfo(string PromoId, string ProductIdToActivate, string ProductIdToDeactivate, double RemainingSeconds);
}

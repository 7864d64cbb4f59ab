/*
 * Holds each purchase from AddIfMissing until Remove, so that separate callbacks can build up its
 * state. The update methods change the object that Get returns, and for an unknown id that is a
 * throwaway placeholder.
 */
using Gridora.Core;

namespace Gridora.Shop;

/// <summary>The unfinished purchases by full product id. An update for an id that is not pending is lost.</summary>
public sealed class PendingPurchases
{
    readonly Dictionary<string, InAppPurchase> purchases = [];

    public void AddIfMissing(string id, string payload) => purchases.TryAdd(id, new() { fullProductId = id, payload = payload });

    /// <summary>
    /// Never returns null. A caller can recognise a placeholder by its empty fullProductId.
    /// </summary>
    public InAppPurchase Get(string id) => purchases.GetValueOrDefault(id) ?? InAppPurchase.VoidObject;

    public void Remove(string id) => purchases.Remove(id);

    public void UpdateExtraParameters(string id, GenericParameters parameters) => Get(id).extraParameters.UpdateParameters(parameters);

    /// <summary>
    /// Restored sets storePurchaseIsSuccessful to false, since only Success counts as paid in this
    /// run.
    /// </summary>
    public void UpdatePurchaseResult(string id, InAppPurchase.Result result)
    {
        var purchase = Get(id);
        (purchase.result, purchase.storePurchaseIsSuccessful) = (result, result == InAppPurchase.Result.Success);
    }

    public void UpdateConsumeResult(string id, bool success) => Get(id).consumeIsSuccessful = success;

    public void UpdateValidationResult(string id, bool success) => Get(id).validationIsSuccessful = success;

    /// <summary>
    /// Changes the result alone; the success flags keep their values for an answer that comes
    /// later.
    /// </summary>
    public void UpdateTimedOutPurchase(string id) => Get(id).result = InAppPurchase.Result.TimedOut;
}

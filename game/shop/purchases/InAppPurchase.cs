using Gridora.Core;

namespace Gridora.Shop;

/// <summary>A store purchase that is in progress or has just finished.</summary>
public sealed class InAppPurchase
{
    public enum Result { Unfinished, Aborted, Failed, TimedOut, Success, Restored, Pending }

    /// <summary>The store's product id; empty in a placeholder.</summary>
    public string fullProductId = "";
    public string payload = "";

    /// <summary>Whether it was paid in this run, and not restored by the store.</summary>
    public bool storePurchaseIsSuccessful;
    public bool validationIsSuccessful;
    public bool consumeIsSuccessful;
    public Result result;

    /// <summary>Filled by the store and the validator, under the keys of <see cref="PurchaseKeys"/>.</summary>
    public readonly GenericParameters extraParameters = new();

    /// <summary>A new placeholder for a purchase that is not pending.</summary>
    public static InAppPurchase VoidObject => new();
}

using Gridora.Core;

namespace Gridora.Shop;

/// <summary>A store purchase that is in progress or has just finished.</summary>
public sealed class InAppPurchase
{
    public enum Result { Unfinished, Aborted, Failed, TimedOut, Success, Restored, Pending }

    /// <summary>The store's product id; empty in a placeholder.</summary>
    public string fullProductId = "";
    public string payload = "";
    public bool storePurchaseIsSuccessful;
    public bool validationIsSuccessful;
    public bool consumeIsSuccessful;

    /// <summary>Whether the store has answered the request to consume, successfully or not.</summary>
    public bool consumeIsReported;
    public Result result;

    /// <summary>Completed after its timeout: shown like a restored purchase, but tracked as a new one.</summary>
    public bool finishedLate;

    /// <summary>Filled by the store and the validator, under the keys of <see cref="PurchaseKeys"/>.</summary>
    public readonly GenericParameters extraParameters = new();

    /// <summary>A new placeholder for a purchase that is not pending.</summary>
    public static InAppPurchase VoidObject => new();
}

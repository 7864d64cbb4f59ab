/*
 * Joins a product id and payload to one of five outcomes, plus parameters that start out empty.
 */
using Gridora.Core;

namespace Gridora.Shop;

/// <summary>The store's report on a purchase.</summary>
public sealed record PurchaseStoreResult(string FullProductId, string Payload, PurchaseStoreResult.StoreResult Result)
{
    public enum StoreResult { Aborted, Failed, Success, Restored, Pending }

    public GenericParameters ExtraParams { get; } = new();
}

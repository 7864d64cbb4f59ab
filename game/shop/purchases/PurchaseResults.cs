using Gridora.Core;

namespace Gridora.Shop;

/// <summary>The store's report on a purchase.</summary>
public sealed record PurchaseStoreResult(string FullProductId, string Payload, PurchaseStoreResult.StoreResult Result)
{
    public enum StoreResult { Aborted, Failed, Success, Restored, Pending }

    public GenericParameters ExtraParams { get; } = new();
}

/// <summary>The validator's verdict on a purchase.</summary>
public sealed record PurchaseValidationResult(string FullProductId, bool Success)
{
    public GenericParameters ExtraParams { get; } = new();
}

/// <summary>The store's answer to a request to consume a purchase.</summary>
public sealed record PurchaseConsumeResult(string FullProductId, bool Success);

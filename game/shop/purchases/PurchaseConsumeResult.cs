namespace Gridora.Shop;

/// <summary>The store's answer to a request to consume a purchase.</summary>
public sealed record PurchaseConsumeResult(string FullProductId, bool Success);

namespace Gridora.Promotions;

/// <summary>While the offer is active, the shop shows the first product instead of the second.</summary>
public sealed record StoreChanges(string ProductToActivate, string ProductToDeactivate);

namespace Gridora.Server;

/// <summary>A store receipt has been redeemed. Raised once for each receipt, after its goods were granted.</summary>
sealed record StorePurchaseMade(Player Player, string PurchaseId, string ProductType) : WorldEvent;

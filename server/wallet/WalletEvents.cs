namespace Gridora.Server;

/// <summary>A player has reached a new level. Raised once for each level gained.</summary>
sealed record LevelReached(Player Player, uint Level) : WorldEvent;

/// <summary>A store receipt has been redeemed. Raised once for each receipt, after its goods were granted.</summary>
sealed record StorePurchaseMade(Player Player, string PurchaseId, string ProductType) : WorldEvent;

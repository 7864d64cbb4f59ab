namespace Gridora.Server;

/// <summary>A player has reached a new level. Raised once for each level gained.</summary>
sealed record LevelReached(Player Player, uint Level) : WorldEvent;

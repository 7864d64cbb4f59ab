namespace Gridora.Competitions;

/// <summary>A tier (stadium) has closed.</summary>
public sealed record BattleEventTierUpdateData(uint Tier);

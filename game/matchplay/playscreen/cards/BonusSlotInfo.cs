using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>The content of one bonus slot.</summary>
public readonly record struct BonusSlotInfo(string Bonus, Sprite? Icon, bool EnableText);

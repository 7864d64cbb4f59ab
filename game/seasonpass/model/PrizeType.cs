namespace Gridora.SeasonPass;

/// <summary>The track of a prize. Every track but the free one needs the gold pass.</summary>
public enum PrizeType { FREE, PREMIUM1, PREMIUM2 }

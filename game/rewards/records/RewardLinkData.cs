namespace Gridora.Rewards;

/// <summary>The result of opening a reward link.</summary>
public sealed record RewardLinkData(RewardLinkStatus Status, string ProductId, int Quantity);

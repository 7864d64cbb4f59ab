using Gridora.Engine;

namespace Gridora.Rewards;

/// <summary>So many of some goods.</summary>
[Data]
public sealed record RewardData(string ProductId, int Quantity);

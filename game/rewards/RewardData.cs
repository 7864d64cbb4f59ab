using Gridora.Engine;

namespace Gridora.Rewards;

/// <summary>A quantity of one product.</summary>
[Data]
public sealed record RewardData(string ProductId, int Quantity);

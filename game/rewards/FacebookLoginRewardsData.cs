using SkiaSharp;

namespace Gridora.Rewards;

/// <summary>The display data of a reward for signing in with an account.</summary>
public sealed record FacebookLoginRewardsData(string Quantity, string ProductId, string DescriptionId, SKColor Color);

namespace Gridora.Rewards;

/// <summary>A prize of one day of the calendar.</summary>
public readonly record struct GR_DailyRewardsProductData(int Step, string Id, int Quantity);

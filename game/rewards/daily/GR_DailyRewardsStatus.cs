namespace Gridora.Rewards;

/// <summary>The player's position in the calendar. Both timers are seconds from the moment the status was applied.</summary>
/// <param name="StepId">The day to claim next, counted from 1.</param>
/// <param name="Cooldown">Until that day can be claimed.</param>
/// <param name="GeneralTimer">Until the day after it unlocks.</param>
public sealed record GR_DailyRewardsStatus(int SetId, int StepId, int Cooldown, int GeneralTimer, IReadOnlyList<GR_DailyRewardsProductData> PrizeList)
{
    public bool IsClaimable => Cooldown < 1;
}

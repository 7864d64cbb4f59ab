namespace Gridora.Server;

/// <summary>
/// One prize per calendar day (UTC), along the sets of the "dailyRewards" sheet. A missed day costs nothing, and after the last set
/// the first one begins again.
/// </summary>
static class DailyRewards
{
    public static DateTimeOffset Tomorrow(DateTimeOffset now) => new(now.UtcDateTime.Date.AddDays(1), TimeSpan.Zero);

    public static DailyRewardResponse Get(World world, Player player) =>
        CalendarOf(world, player) is { } calendar ? new() { State = Describe(world, calendar) } : NotEligible();

    public static DailyRewardResponse Claim(World world, Player player)
    {
        if (CalendarOf(world, player) is not { } calendar || calendar.NextClaim > world.Now)
            return NotEligible();
        var paid = Wallet.Change(world, player, [.. DaysOf(world, calendar.Set).First(day => Step(day) == calendar.Step).Prizes("rewards")]);

        // The client reports the claimed prizes from this list, so it stays that of the claimed set.
        var prizes = Prizes(world, calendar.Set);
        (calendar.Step, calendar.NextClaim) = (calendar.Step + 1, Tomorrow(world.Now));
        return new() { Response = new() { Success = paid, State = Describe(world, CalendarOf(world, player)!, prizes) } };
    }

    static DailyRewardResponse NotEligible() => new() { Failure = DailyRewardResponse.Types.Failure.NotEligible };

    /// <summary>The player's calendar, moved on to the next set if its day is not in the sheet. Null if the sheet is empty.</summary>
    static DailyCalendar? CalendarOf(World world, Player player)
    {
        var sets = world.Content.Rows("dailyRewards").Select(day => day.Int("setId")).Order().ToList();
        if (sets.Count == 0)
            return null;
        var calendar = world.StateOf<DailyCalendar>(player);
        if (!sets.Contains(calendar.Set))
            calendar.Set = sets[0];
        if (!DaysOf(world, calendar.Set).Any(day => Step(day) == calendar.Step))
        {
            calendar.Set = sets.FirstOrDefault(set => set > calendar.Set, sets[0]);
            calendar.Step = DaysOf(world, calendar.Set).Min(Step);
        }

        calendar.NextClaim = calendar.NextClaim.AtMost(world.Now.AddDays(1));
        return calendar;
    }

    static DailyRewardState Describe(World world, DailyCalendar calendar, List<DailyRewardState.Types.Prize>? prizes = null) => new()
    {
        Set = (uint)calendar.Set,
        Step = (uint)calendar.Step,
        Cooldown = calendar.NextClaim.SecondsFrom(world.Now),
        GeneralTimer = Tomorrow(calendar.NextClaim > world.Now ? calendar.NextClaim : world.Now).SecondsFrom(world.Now),
        Prizes = { prizes ?? Prizes(world, calendar.Set) },
    };

    static List<DailyRewardState.Types.Prize> Prizes(World world, int set) =>
    [
        .. from day in DaysOf(world, set)
           from prize in day.Prizes("rewards")
           select new DailyRewardState.Types.Prize { Step = (uint)Step(day), ProductId = prize.Product, Quantity = (ulong)prize.Amount },
    ];

    static IEnumerable<SheetRow> DaysOf(World world, int set) => world.Content.Rows("dailyRewards").Where(day => day.Int("setId") == set);

    static int Step(SheetRow day) => day.Int("stepId");
}

namespace Gridora.Server;

/// <summary>Adds up the times that the world's clock has skipped. If it is wrong, it is ahead by no more than that.</summary>
/// <param name="sinceLastStart">How long ago the server was started before. The clock may have been changed since.</param>
sealed class ClockSkips(TimeSpan sinceLastStart)
{
    /// <summary>
    /// A date is often set in several steps: the day, the month, the year. They add up until the world has run for so long in all. If the
    /// time since the last step counted instead, a computer that is used for minutes at a time would add up its pauses without end.
    /// </summary>
    const int MaxSecondsOfSteps = 3600;

    TimeSpan sum = sinceLastStart;
    int secondsRun;

    /// <summary>The largest sum since the start.</summary>
    public TimeSpan Longest { get; private set; } = sinceLastStart;

    public void CountSecond() => secondsRun++;

    public void Add(TimeSpan skipped)
    {
        if (secondsRun > MaxSecondsOfSteps)
            (sum, secondsRun) = (TimeSpan.Zero, 0);
        // A changed date skips at least a day. What is shorter is usually sleep, and nights must not add up.
        sum = skipped < TimeSpan.FromDays(1) ? Longer(sum, skipped) : sum + skipped;
        Longest = Longer(Longest, sum);
    }

    public void SetBack(TimeSpan span) => (sum, Longest) = (Longer(sum - span, TimeSpan.Zero), Longer(Longest - span, TimeSpan.Zero));

    static TimeSpan Longer(TimeSpan a, TimeSpan b) => a > b ? a : b;
}

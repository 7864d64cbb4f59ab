namespace Gridora.Server;

/// <summary>Adds up the times that the world's clock has skipped. If it is wrong, it is ahead by no more than that.</summary>
/// <param name="sinceLastStart">How long ago the server was started before. The clock may have been changed since.</param>
sealed class ClockSkips(TimeSpan sinceLastStart)
{
    /// <summary>A date is often set in several steps: the day, the month, the year. Those of so many seconds of running add up.</summary>
    const int SecondsOfSteps = 3600;

    readonly List<(int Second, TimeSpan Span)> steps = [(0, sinceLastStart)];
    int secondsRun;

    /// <summary>The largest sum since the start.</summary>
    public TimeSpan Longest { get; private set; } = sinceLastStart;

    public void CountSecond() => secondsRun++;

    public void Add(TimeSpan skipped)
    {
        // A changed date skips at least a day. What is shorter is usually sleep, and nights must not add up.
        if (skipped >= TimeSpan.FromDays(1))
        {
            steps.RemoveAll(step => step.Second <= secondsRun - SecondsOfSteps);
            steps.Add((secondsRun, skipped));
            skipped = steps.Aggregate(TimeSpan.Zero, (sum, step) => Longer(sum + step.Span, TimeSpan.Zero));
        }

        Longest = Longer(Longest, skipped);
    }

    public void SetBack(TimeSpan span)
    {
        steps.Add((secondsRun, -span));
        Longest = Longer(Longest - span, TimeSpan.Zero);
    }

    static TimeSpan Longer(TimeSpan a, TimeSpan b) => a > b ? a : b;
}

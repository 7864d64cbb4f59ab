namespace Gridora.Server;

/// <summary>
/// The world's clock: real time, accelerated time, or manual time.
/// Clients compare schedules with their own clock, so they must be given the same time.
/// </summary>
public sealed class WorldClock : TimeProvider
{
    readonly Lock gate = new();
    readonly double speed;
    readonly DateTimeOffset realStart;
    DateTimeOffset start;

    /// <summary>Follows the system clock.</summary>
    public WorldClock() : this(System.GetUtcNow(), 1)
    {
    }

    /// <param name="start">The time now.</param>
    /// <param name="speed">The speed factor: 60 runs a minute per second, 0 moves only through <see cref="Advance"/>.</param>
    public WorldClock(DateTimeOffset start, double speed)
    {
        this.start = start;
        this.speed = speed;
        realStart = System.GetUtcNow();
    }

    public override DateTimeOffset GetUtcNow()
    {
        lock (gate)
            return start + (System.GetUtcNow() - realStart) * speed;
    }

    /// <summary>
    /// How long to sleep until this clock reaches a time: at most a second, because the clock can be moved, and at least a moment, in case
    /// the time has passed.
    /// </summary>
    public TimeSpan RealTimeUntil(DateTimeOffset time)
    {
        // Timers can end a millisecond early.
        var left = Math.Max((time - GetUtcNow()).TotalSeconds, 0) + 0.002;
        return TimeSpan.FromSeconds(Math.Clamp(left / speed, 0.05, 1));
    }

    /// <summary>Moves the clock forward, or back for a negative span.</summary>
    public void Advance(TimeSpan span)
    {
        lock (gate)
            start += span;
    }
}

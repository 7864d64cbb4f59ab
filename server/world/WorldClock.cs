namespace Gridora.Server;

/// <summary>
/// The time the world lives by: the machine's own, a faster one, or one that only moves when told.
/// Clients compare schedules with their clock, so whoever changes this one must give them the same.
/// </summary>
public sealed class WorldClock : TimeProvider
{
    readonly Lock gate = new();
    readonly double speed;
    readonly DateTimeOffset realStart;
    DateTimeOffset start;

    /// <summary>The machine's time.</summary>
    public WorldClock() : this(System.GetUtcNow(), 1)
    {
    }

    /// <param name="start">The time now.</param>
    /// <param name="speed">How fast it goes: 60 makes a minute of every second, 0 leaves it to <see cref="Advance"/>.</param>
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

    /// <summary>Sets the clock ahead, or back, as people do with a machine's.</summary>
    public void Advance(TimeSpan span)
    {
        lock (gate)
            start += span;
    }
}

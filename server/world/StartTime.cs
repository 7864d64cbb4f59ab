namespace Gridora.Server;

/// <summary>When the server was started last.</summary>
[StoredAs("StartTime")]
sealed class StartTime : Record
{
    const string Only = "start";

    public DateTimeOffset Time { get; set; }

    /// <summary>Stores the time of this start, and returns how long ago the last one was; 0 if there was none, or the clock has been set back.</summary>
    public static TimeSpan Replace(World world)
    {
        if (world.Records.Find<StartTime>(Only) is not { } last)
        {
            world.Records.Add(new StartTime { Id = Only, Time = world.Now });
            return TimeSpan.Zero;
        }

        var elapsed = world.Now - last.Time;
        last.Time = world.Now;
        return elapsed > TimeSpan.Zero ? elapsed : TimeSpan.Zero;
    }
}

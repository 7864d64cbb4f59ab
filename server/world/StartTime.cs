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
        var start = world.Records.Find<StartTime>(Only) ?? world.Records.Add(new StartTime { Id = Only, Time = LastVisit(world) });
        var elapsed = world.Now - start.Time;
        start.Time = world.Now;
        return elapsed > TimeSpan.Zero ? elapsed : TimeSpan.Zero;
    }

    /// <summary>Older worlds do not have the record. They were running when somebody last played.</summary>
    static DateTimeOffset LastVisit(World world) =>
        world.Records.Where<Player>(player => !player.IsBot).Select(player => player.LastSeen).DefaultIfEmpty(world.Now).Max();
}

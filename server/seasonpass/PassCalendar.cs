namespace Gridora.Server;

/// <summary>
/// The season pass's current season. Seasons are numbered from the world's first day and follow each other without end: each is active,
/// then extended until the next one starts. They are independent of the leagues' seasons.
/// </summary>
[StoredAs("PassCalendar")]
sealed class PassCalendar : Record
{
    const string Only = "calendar";

    public int Number { get; set; } = 1;
    public DateTimeOffset Start { get; set; }
    public DateTimeOffset End { get; set; }
    public DateTimeOffset NextStart { get; set; }

    /// <summary>Whether the switchboard has put the start into the future. Otherwise a wrong clock has done so.</summary>
    public bool IsAnnounced { get; set; }

    /// <summary>When season 1 began, if the clock shows an earlier time. The seasons go on from there once it is right.</summary>
    public DateTimeOffset? LaterStart { get; set; }

    /// <summary>The calendar as of now, however many seasons have passed, or were skipped by a wrong clock, since it was last read.</summary>
    public static PassCalendar Of(World world)
    {
        if (world.Records.Find<PassCalendar>(Only) is not { } calendar)
        {
            calendar = world.Records.Add(new PassCalendar { Id = Only });
            calendar.StartAt(world, world.Now);
        }
        if (world.Now >= calendar.LaterStart)
        {
            calendar.Number = 1;
            calendar.StartAt(world, calendar.LaterStart.Value);
            calendar.LaterStart = null;
        }
        while (world.Now >= calendar.NextStart)
        {
            calendar.Number++;
            calendar.StartAt(world, calendar.NextStart);
        }
        while (world.Now < calendar.Start && !calendar.IsAnnounced)
            calendar.GoBack(world);
        return calendar;
    }

    public STStatus StatusAt(DateTimeOffset now) => now < Start ? STStatus.ComingSoon : now < End ? STStatus.Active : STStatus.Extended;

    /// <summary>Moves the current season so that it is in the given status, with so much of it left.</summary>
    public void MoveTo(DateTimeOffset now, STStatus status, TimeSpan left)
    {
        var shift = now + left - status switch { STStatus.ComingSoon => Start, STStatus.Active => End, _ => NextStart };
        (Start, End, NextStart) = (Start + shift, End + shift, NextStart + shift);
        if (status != STStatus.ComingSoon)
            Start = Start.AtMost(now);
        if (status == STStatus.Extended)
            End = End.AtMost(now);
        IsAnnounced = status == STStatus.ComingSoon;
    }

    /// <summary>Returns to the season before. Before the first season, a substitute for it begins now.</summary>
    void GoBack(World world)
    {
        if (Number > 1)
        {
            Number--;
            StartAt(world, Start - (NextStart - Start));
            return;
        }
        LaterStart ??= Start;
        StartAt(world, world.Now);
    }

    void StartAt(World world, DateTimeOffset start)
    {
        IsAnnounced = false;
        Start = start;
        End = Start.AddHours(Math.Max(1, world.Content.General.Int("seasonPassActiveHours", 336)));
        NextStart = End.AddHours(Math.Max(0, world.Content.General.Int("seasonPassExtendedHours", 12)));
    }
}

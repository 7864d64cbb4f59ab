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

    /// <summary>The calendar as of now, however many seasons have passed since it was last read.</summary>
    public static PassCalendar Of(World world)
    {
        if (world.Records.Find<PassCalendar>(Only) is not { } calendar)
        {
            calendar = world.Records.Add(new PassCalendar { Id = Only });
            calendar.StartAt(world, world.Now);
        }
        while (world.Now >= calendar.NextStart)
        {
            calendar.Number++;
            calendar.StartAt(world, calendar.NextStart);
        }
        return calendar;
    }

    public STStatus StatusAt(DateTimeOffset now) => now < Start ? STStatus.ComingSoon : now < End ? STStatus.Active : STStatus.Extended;

    /// <summary>Moves the current season so that it is in the given status, with so much of it left.</summary>
    public void MoveTo(DateTimeOffset now, STStatus status, TimeSpan left)
    {
        var shift = now + left - status switch { STStatus.ComingSoon => Start, STStatus.Active => End, _ => NextStart };
        (Start, End, NextStart) = (Start + shift, End + shift, NextStart + shift);
        if (status != STStatus.ComingSoon) Start = Start.AtMost(now);
        if (status == STStatus.Extended) End = End.AtMost(now);
    }

    void StartAt(World world, DateTimeOffset start)
    {
        Start = start;
        End = Start.AddHours(Math.Max(1, world.Content.General.Int("seasonPassActiveHours", 336)));
        NextStart = End.AddHours(Math.Max(0, world.Content.General.Int("seasonPassExtendedHours", 12)));
    }
}

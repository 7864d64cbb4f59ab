namespace Gridora.Server;

/// <summary>A player's position in the daily calendar.</summary>
[StoredAs("DailyCalendar")]
sealed class DailyCalendar : PlayerState
{
    public int Set { get; set; }

    /// <summary>The day to claim next, counted from 1.</summary>
    public int Step { get; set; } = 1;

    public DateTimeOffset NextClaim { get; set; }
}

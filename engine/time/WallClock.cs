namespace Gridora.Engine;

/// <summary>
/// The current date and time. Use this instead of the system clock, so that tests can control it.
/// Local times keep the offset from UTC that they had at the start. So the difference between two of them is right in the nights of the
/// clock change too.
/// </summary>
public static class WallClock
{
    static readonly Func<DateTimeOffset> machine = () => DateTimeOffset.Now;
    static Func<DateTimeOffset> source = machine;
    static long offset = machine().Offset.Ticks;

    static WallClock() => Statics.OnReset(() => ReadFrom(machine));

    public static DateTime Now => ToLocal(UtcNow);

    public static DateTime UtcNow => source().UtcDateTime;

    public static DateTime ToLocal(DateTime utc) => Move(utc, offset, DateTimeKind.Local);

    /// <summary>A time of unspecified kind counts as local.</summary>
    public static DateTime ToUtc(DateTime time) => time.Kind == DateTimeKind.Utc ? time : Move(time, -offset, DateTimeKind.Utc);

    public static void ReadFrom(Func<DateTimeOffset> clock) => (source, offset) = (clock, clock().Offset.Ticks);

    static DateTime Move(DateTime time, long ticks, DateTimeKind kind) =>
        new(Math.Clamp(time.Ticks + ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks), kind);
}

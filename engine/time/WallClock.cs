namespace Gridora.Engine;

/// <summary>The current date and time. Use this instead of the system clock, so that tests can control it.</summary>
public static class WallClock
{
    static readonly Func<DateTimeOffset> machine = () => DateTimeOffset.Now;
    static Func<DateTimeOffset> source = machine;

    static WallClock() => Statics.OnReset(() => source = machine);

    public static DateTime Now => source().DateTime;

    public static DateTime UtcNow => source().UtcDateTime;

    internal static void ReadFrom(Func<DateTimeOffset> clock) => source = clock;
}

namespace Gridora.Engine;

/// <summary>The date and the time of day. Nothing else in the game asks the machine for them.</summary>
public static class WallClock
{
    static readonly Func<DateTimeOffset> machine = () => DateTimeOffset.Now;
    static Func<DateTimeOffset> source = machine;

    static WallClock() => Statics.OnReset(() => source = machine);

    public static DateTime Now => source().DateTime;

    public static DateTime UtcNow => source().UtcDateTime;

    internal static void ReadFrom(Func<DateTimeOffset> clock) => source = clock;
}

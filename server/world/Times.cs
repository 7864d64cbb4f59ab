using System.Globalization;

namespace Gridora.Server;

static class Times
{
    /// <summary>Formats a time for the protocol, independent of the current culture.</summary>
    public static string ToWire(this DateTimeOffset time) =>
        time.UtcDateTime.ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    public static DateTimeOffset FromWire(string time) => DateTimeOffset.Parse(time, CultureInfo.InvariantCulture);

    /// <summary>Schedules are sent in whole seconds, so they are stored that way.</summary>
    public static DateTimeOffset WholeSecond(this DateTimeOffset time) =>
        new(time.UtcTicks - time.UtcTicks % TimeSpan.TicksPerSecond, TimeSpan.Zero);

    /// <summary>Caps a deadline, so that a wait does not grow when the system clock is set back.</summary>
    public static DateTimeOffset AtMost(this DateTimeOffset time, DateTimeOffset latest) => time < latest ? time : latest;

    /// <summary>Whole seconds from <paramref name="now"/> to this time, 0 when it is past.</summary>
    public static int SecondsFrom(this DateTimeOffset time, DateTimeOffset now) =>
        (int)Math.Max(0, Math.Ceiling((time - now).TotalSeconds));
}

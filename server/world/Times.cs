using System.Globalization;

namespace Gridora.Server;

static class Times
{
    /// <summary>A time as the protocol writes it, whatever the machine's language.</summary>
    public static string ToWire(this DateTimeOffset time) =>
        time.UtcDateTime.ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    public static DateTimeOffset FromWire(string time) => DateTimeOffset.Parse(time, CultureInfo.InvariantCulture);

    /// <summary>Schedules are told in whole seconds, so they are kept in whole seconds.</summary>
    public static DateTimeOffset WholeSecond(this DateTimeOffset time) =>
        new(time.UtcTicks - time.UtcTicks % TimeSpan.TicksPerSecond, TimeSpan.Zero);

    /// <summary>Keeps a wait from growing when the machine's clock was set back in the meantime.</summary>
    public static DateTimeOffset AtMost(this DateTimeOffset time, DateTimeOffset latest) => time < latest ? time : latest;

    /// <summary>Whole seconds from <paramref name="now"/> to this time, 0 when it is past.</summary>
    public static int SecondsFrom(this DateTimeOffset time, DateTimeOffset now) =>
        (int)Math.Max(0, Math.Ceiling((time - now).TotalSeconds));
}

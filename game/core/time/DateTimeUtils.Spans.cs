using System.Globalization;

namespace Gridora.Core;

public static partial class DateTimeUtils
{
    [Names(NamesAttribute.Text)]
    static readonly TimeUnits since = new("timestamp_days", "timestamp_hours", "timestamp_minutes", "timestamp_seconds");
    [Names(NamesAttribute.Text)]
    static readonly TimeUnits until = new("time_day_text", "time_hour_text", "time_minute_text", "time_second_text");
    [Names(NamesAttribute.Text)]
    static readonly TimeUnits untilExpiry = new("expiresin_day", "expiresin_hour", "expiresin_minute", "expiresin_second");

    /// <summary>Text ids of the words for days and smaller units.</summary>
    sealed record TimeUnits(string Days, string Hours, string Minutes, string Seconds);

    /// <summary>Rounds to the millisecond, and clamps to the range of <see cref="TimeSpan"/>.</summary>
    public static TimeSpan GetTimeSpanFromSeconds(double seconds)
    {
        if (seconds >= TimeSpan.MaxValue.TotalSeconds)
            return TimeSpan.MaxValue;
        if (seconds <= TimeSpan.MinValue.TotalSeconds)
            return TimeSpan.MinValue;
        return TimeSpan.FromMilliseconds((long)Math.Round(seconds * 1000, MidpointRounding.AwayFromZero));
    }

    public static TimeSpan ConvertSecondsToTimeSpan(uint seconds) => GetTimeSpanFromSeconds(seconds);

    /// <summary>Formats as hh:mm:ss, dropping whole days.</summary>
    public static string ConvertSecondsToStringTimeSpan(long seconds) =>
        GetTimeSpanFromSeconds(seconds).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);

    public static string ConvertSecondsToStringTimeSpan(double seconds) =>
        GetTimeSpanFromSeconds(seconds).ToString(@"hh\:mm\:ss\:fff", CultureInfo.InvariantCulture);

    /// <summary>Formats all non-zero units, each with the given suffix. A unit without a suffix is omitted.</summary>
    public static string ConvertSecondsToExtendedStringTimeSpan(
        double seconds,
        string? days,
        string? hours,
        string? minutes,
        string? secondsWord,
        bool trimDays = true,
        bool trimHours = true,
        bool trimMinutes = true,
        bool trimSeconds = true)
    {
        var span = GetTimeSpanFromSeconds(seconds);
        return Part(span.Days, "000", days, trimDays, " ")
            + Part(span.Hours, "00", hours, trimHours, " ")
            + Part(span.Minutes, "00", minutes, trimMinutes, " ")
            + Part(span.Seconds, "00", secondsWord, trimSeconds, "");

        static string Part(int count, string digits, string? word, bool trim, string end) =>
            count < 1 || string.IsNullOrEmpty(word)
                ? ""
                : count.ToString(trim ? "0" : digits, CultureInfo.InvariantCulture) + word + end;
    }

    /// <summary>A duration in minutes, or in whole hours from an hour up, and the text id of its unit.</summary>
    public static string FormatMinutesHoursDuration(uint minutes, out string durationLocalizationId)
    {
        (var count, durationLocalizationId) = minutes switch
        {
            1 => (1u, "minute"),
            < 60 => (minutes, "minutes"),
            < 120 => (1u, "hour"),
            _ => (minutes / 60, "hours"),
        };
        return count.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Returns the time since a date in the largest unit that fits. A positive <paramref name="maxDays"/> caps the days.
    /// </summary>
    public static int GetTimeStampWithBestApproximation(DateTime date, out string timeStampLocalizationId, int maxDays = 0) =>
        Approximate(GetCurrentTime() - date, since, true, maxDays, out timeStampLocalizationId);

    /// <summary>
    /// Returns the time until a date. Below <paramref name="maxHoursBeforeSwitchingToDays"/>, hours are used instead of days.
    /// </summary>
    public static int GetFutureTimeStampWithBestApproximation(
        DateTime date, out string timeStampLocalizationId, int maxHoursBeforeSwitchingToDays = 0, int maxDays = 0)
    {
        var span = date - GetCurrentTime();
        var inDays = maxHoursBeforeSwitchingToDays <= 0 || span.Days * 24 + span.Hours >= maxHoursBeforeSwitchingToDays;
        return Approximate(span, until, inDays, maxDays, out timeStampLocalizationId);
    }

    /// <summary>Returns the time until a date, using days only if <paramref name="showDays"/> is set.</summary>
    public static int GetExpirationTimeStampWithBestApproximation(
        DateTime date, out string timeStampLocalizationId, bool showDays = false, int maxDays = 0) =>
        Approximate(date - GetCurrentTime(), untilExpiry, showDays, maxDays, out timeStampLocalizationId);

    static int Approximate(TimeSpan span, TimeUnits units, bool inDays, int maxDays, out string id)
    {
        var hours = inDays ? span.Hours : span.Days * 24 + span.Hours;
        (var count, id) = (inDays ? span.Days : 0, hours, span.Minutes, span.Seconds) switch
        {
            ( >= 1 and var n, _, _, _) => (maxDays > 0 ? Math.Min(n, maxDays) : n, units.Days),
            (_, >= 1 and var n, _, _) => (n, units.Hours),
            (_, _, >= 1 and var n, _) => (n, units.Minutes),
            (_, _, _, >= 1 and var n) => (n, units.Seconds),
            _ => (0, "timestamp_now"),
        };
        return count;
    }
}

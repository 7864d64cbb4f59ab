using System.Globalization;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// The current time, and date parsing and formatting. <see cref="DateTime.MinValue"/> means "no date" everywhere. Durations are
/// formatted in DateTimeUtils.Spans.cs.
/// </summary>
public static partial class DateTimeUtils
{
    /// <summary>The timestamp format of the protocol and of stored data, always in UTC.</summary>
    const string IsoFormat = "yyyy-MM-ddTHH:mm:ssZ";

    const DateTimeStyles ToUtc = DateTimeStyles.AdjustToUniversal;

    static readonly HashSet<string> twelveHourRegions =
        ["GB", "US", "UK", "PH", "CA", "AU", "NZ", "IN", "EG", "SA", "CO", "PK", "MY"];

    public static DateTime GetCurrentTime() => Managers.Get<SystemTimeManager>()?.CurrentTime ?? WallClock.Now;

    public static string GetCurrentTimeIso() => ConvertToIso(GetCurrentTime());

    public static string ConvertToIso(DateTime value) => WallClock.ToUtc(value).ToString(IsoFormat, CultureInfo.InvariantCulture);

    /// <summary>
    /// Returns local time: the current time for an empty string, and <see cref="DateTime.MinValue"/> for any other format.
    /// </summary>
    public static DateTime ConvertFromIso(string? value)
    {
        if (string.IsNullOrEmpty(value))
            return GetCurrentTime();
        return DateTime.TryParseExact(value, IsoFormat, CultureInfo.InvariantCulture, ToUtc | DateTimeStyles.AssumeUniversal, out var time)
            ? WallClock.ToLocal(time)
            : DateTime.MinValue;
    }

    /// <summary>Parses any ISO format, with or without an offset, or the current culture's format.</summary>
    public static DateTime ConvertFromAnyForm(string? value)
    {
        // A date that starts with the year is always Gregorian, whatever the current culture's calendar.
        var culture = value is [_, _, _, _, '-', ..] ? CultureInfo.InvariantCulture : CultureInfo.CurrentCulture;
        return DateTime.TryParse(value, culture, ToUtc | DateTimeStyles.AssumeLocal, out var time) ? WallClock.ToLocal(time) : DateTime.MinValue;
    }

    /// <summary>Returns the seconds since the given time, optionally truncated towards zero.</summary>
    public static float GetElapsedSeconds(DateTime startDateTime, bool asInteger = false)
    {
        var seconds = (GetCurrentTime() - startDateTime).TotalSeconds;
        return (float)(asInteger ? Math.Truncate(seconds) : seconds);
    }

    /// <summary>Rounds down to a multiple of the span, such as a whole minute or hour.</summary>
    public static DateTime Truncate(DateTime dateTime, TimeSpan timeSpan) =>
        timeSpan == TimeSpan.Zero || dateTime == DateTime.MinValue || dateTime == DateTime.MaxValue
            ? dateTime
            : dateTime.AddTicks(-(dateTime.Ticks % timeSpan.Ticks));

    public static string GetDateAsString(DateTime dateTime) => dateTime.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>
    /// Returns what the machine's clock shows at that time, which differs by an hour if the clocks change between the start and then. Only for
    /// display.
    /// </summary>
    public static DateTime ToDisplayedTime(DateTime dateTime) => WallClock.ToUtc(dateTime).ToLocalTime();

    /// <summary>Formats the time of day for the player's region.</summary>
    public static string GetTimeAsString(DateTime dateTime, bool includeSeconds = false) =>
        ToDisplayedTime(dateTime).ToString(GetRequestedTimeFormat(includeSeconds), CultureInfo.CurrentCulture);

    public static string GetRequestedTimeFormat(bool includeSeconds) => (RegionHasTwelveHoursTimeFormat(), includeSeconds) switch
    {
        (true, true) => "h:mm:ss tt",
        (true, false) => "h:mm tt",
        (false, true) => "HH:mm:ss",
        (false, false) => "HH:mm",
    };

    public static bool RegionHasTwelveHoursTimeFormat() =>
        ServiceImplementationHolder<IOwnPlayer>.Implementation?.CountryCode is { } country && twelveHourRegions.Contains(country);
}

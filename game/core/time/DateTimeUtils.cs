using System.Globalization;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// The current time, and dates as texts. The earliest date that there is stands for no date everywhere.
/// Spans of time as texts are in the other file of this class.
/// </summary>
public static partial class DateTimeUtils
{
    /// <summary>How the protocol and the stores write a moment, always in UTC.</summary>
    const string IsoFormat = "yyyy-MM-ddTHH:mm:ssZ";

    static readonly HashSet<string> twelveHourRegions =
        ["GB", "US", "UK", "PH", "CA", "AU", "NZ", "IN", "EG", "SA", "CO", "PK", "MY"];

    public static DateTime GetCurrentTime() => Managers.Get<SystemTimeManager>()?.CurrentTime ?? WallClock.UtcNow.ToLocalTime();

    public static string GetCurrentTimeIso() => ConvertToIso(GetCurrentTime());

    public static string ConvertToIso(DateTime value) => value.ToUniversalTime().ToString(IsoFormat, CultureInfo.InvariantCulture);

    /// <summary>The moment in local time; the current one for an empty text, and no date for any text in another form.</summary>
    public static DateTime ConvertFromIso(string? value)
    {
        if (string.IsNullOrEmpty(value))
            return GetCurrentTime();
        return DateTime.TryParseExact(value, IsoFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time)
            ? time
            : DateTime.MinValue;
    }

    /// <summary>Reads a moment in any ISO form, with or without an offset, or as it is written where the player lives.</summary>
    public static DateTime ConvertFromAnyForm(string? value)
    {
        // A year in front is always meant in the common calendar, whatever is used here.
        var culture = value is [_, _, _, _, '-', ..] ? CultureInfo.InvariantCulture : CultureInfo.CurrentCulture;
        return DateTime.TryParse(value, culture, DateTimeStyles.AssumeLocal, out var time) ? time : DateTime.MinValue;
    }

    /// <summary>Seconds from then to now; whole ones if wanted, cut off towards zero.</summary>
    public static float GetElapsedSeconds(DateTime startDateTime, bool asInteger = false)
    {
        var seconds = (GetCurrentTime() - startDateTime).TotalSeconds;
        return (float)(asInteger ? Math.Truncate(seconds) : seconds);
    }

    /// <summary>Goes back to the last whole minute, hour or whatever the span is.</summary>
    public static DateTime Truncate(DateTime dateTime, TimeSpan timeSpan) =>
        timeSpan == TimeSpan.Zero || dateTime == DateTime.MinValue || dateTime == DateTime.MaxValue
            ? dateTime
            : dateTime.AddTicks(-(dateTime.Ticks % timeSpan.Ticks));

    public static string GetDateAsString(DateTime dateTime) => dateTime.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>The time of day as it is written where the player lives.</summary>
    public static string GetTimeAsString(DateTime dateTime, bool includeSeconds = false) =>
        dateTime.ToString(GetRequestedTimeFormat(includeSeconds), CultureInfo.CurrentCulture);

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

/*
 * Checks how dates, times and time spans are converted, formatted and rounded, and how the game
 * clock behaves. The helpers read static state: the current time, the time zone, the culture and
 * the registered player. A test therefore arranges that state first and calls the helpers
 * afterwards. Simulated time moves through Host.Step, while the time zone test feeds WallClock its
 * own source and restores the zone at the end.
 */
using System.Globalization;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

public class DateTimeTest : CoreTest
{
    /// <summary>
    /// Reads the clock anew at each use, so two uses with a step between them differ.
    /// </summary>
    static DateTime Now => DateTimeUtils.GetCurrentTime();

    sealed class Player(string? country) : IOwnPlayer
    {
        public string? UserId => "me";

        public string? DisplayName => "Me";

        public string? TeamId => "";

        public string? CountryCode => country;
    }

    [Fact]
    public void The_game_clock_follows_the_system_clock_until_it_is_set()
    {
        var clock = Make<SystemTimeManager>();
        var before = clock.CurrentTime;
        Host.Step(0.25f);
        Assert.Equal(0.25, (Now - before).TotalSeconds, 3);

        clock.UseCustomTime(new DateTime(2030, 1, 2, 3, 4, 5, DateTimeKind.Utc));
        Assert.Equal("2030-01-02T03:04:05Z", clock.CurrentTimeToString);
        Assert.Equal(clock.CurrentTime, Now);
        clock.UseSystemTime();
        // The custom time lay in 2030, so the year is enough to tell the two clocks apart.
        Assert.Equal(before.Year, Now.Year);
    }

    [Fact]
    public void Timestamps_convert_correctly_in_a_non_UTC_time_zone()
    {
        var zone = Environment.GetEnvironmentVariable("TZ");
        Environment.SetEnvironmentVariable("TZ", "Europe/Helsinki");
        // TimeZoneInfo caches the local zone, so a changed TZ has no effect until the cache is
        // cleared.
        TimeZoneInfo.ClearCachedData();
        var time = DateTimeOffset.Parse("2026-03-29T02:50:00+02:00", CultureInfo.InvariantCulture);
        // The lambda captures the variable, so assigning to time further down also moves the
        // clock.
        WallClock.ReadFrom(() => time);
        try
        {
            // A time of unspecified kind is taken as local: 12:00 in Helsinki's winter, at +02:00,
            // is 10:00 UTC.
            Assert.Equal("2024-03-05T10:00:00Z", DateTimeUtils.ConvertToIso(new DateTime(2024, 3, 5, 12, 0, 0)));
            var read = DateTimeUtils.ConvertFromIso("2024-03-05T10:00:00Z");
            Assert.Equal((12, DateTimeKind.Local), (read.Hour, read.Kind));
            Assert.Equal(new DateTime(1970, 1, 1, 2, 0, 0), UnixTimeHelper.ToDateTime(0, DateTimeKind.Local));
            Assert.Equal(0, UnixTimeHelper.ToUnixTimestamp(new DateTime(1970, 1, 1, 2, 0, 0, DateTimeKind.Local)));
            // Unlike ToUnixTimestamp above, this takes the clock reading as it is, so 02:00 local
            // yields 2 * 3600 = 7200 and not 0.
            Assert.Equal(7200, UnixTimeStampUtil.ConvertToSeconds(new DateTime(1970, 1, 1, 2, 0, 0, DateTimeKind.Local)));
            Assert.Equal(12, DateTimeUtils.ConvertFromAnyForm("2024-03-05T10:00:00Z").Hour);
            // 10:00 at +01:00 is 09:00 UTC and so 11:00 local. The text without an offset below
            // keeps its hour.
            Assert.Equal(11, DateTimeUtils.ConvertFromAnyForm("2024-03-05T10:00:00+01:00").Hour);
            Assert.Equal(10, DateTimeUtils.ConvertFromAnyForm("2024-03-05 10:00").Hour);

            // The clocks go forward at three.
            var kickOff = DateTimeUtils.ConvertFromIso("2026-03-29T01:05:00Z");
            // It is 00:50 UTC, 15 minutes before kick-off. Subtracting the local readings 02:50
            // and 04:05 would give -4500 seconds, because the hour from three to four is skipped.
            Assert.Equal((-900, "04:05"), (DateTimeUtils.GetElapsedSeconds(kickOff), DateTimeUtils.GetTimeAsString(kickOff)));
            time = DateTimeOffset.Parse("2026-03-29T04:06:00+03:00", CultureInfo.InvariantCulture);
            Assert.Equal((60, "2026-03-29T01:06:00Z"), (DateTimeUtils.GetElapsedSeconds(kickOff), DateTimeUtils.GetCurrentTimeIso()));
        }
        finally
        {
            // The variable belongs to the whole process, so it is put back even if an assertion
            // fails.
            Environment.SetEnvironmentVariable("TZ", zone);
            TimeZoneInfo.ClearCachedData();
        }
    }

    [Fact]
    public void An_invalid_timestamp_parses_to_MinValue_and_an_empty_one_to_now()
    {
        // The ISO parser rejects a space in place of the T, though ConvertFromAnyForm accepts that
        // form.
        Assert.Equal(DateTime.MinValue, DateTimeUtils.ConvertFromIso("2024-03-05 10:00:00"));
        Assert.Equal(DateTime.MinValue, DateTimeUtils.ConvertFromAnyForm("soon"));
        // Both sides read the clock separately, so this also needs the time to stand still between
        // steps.
        Assert.Equal(Now, DateTimeUtils.ConvertFromIso(""));

        // The Thai culture counts years in the Buddhist calendar, yet a year-first date must still
        // be read as Gregorian.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("th-TH");
        Assert.Equal(2024, DateTimeUtils.ConvertFromAnyForm("2024-03-05").Year);
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        // Day-first order comes from the German culture; read month first, this would be May.
        Assert.Equal(3, DateTimeUtils.ConvertFromAnyForm("5.3.2024").Month);
    }

    /// <summary>
    /// The 12-hour format needs exactly "US": the comparison is case-sensitive, and a missing
    /// country gets the 24-hour format.
    /// </summary>
    [Theory]
    [InlineData(null, "15:07", "15:07:09")]
    [InlineData("DE", "15:07", "15:07:09")]
    [InlineData("us", "15:07", "15:07:09")]
    [InlineData("US", "3:07 PM", "3:07:09 PM")]
    public void The_time_of_day_is_formatted_for_the_players_country(string? country, string text, string withSeconds)
    {
        ServiceImplementationHolder<IOwnPlayer>.Implementation = new Player(country);
        var time = new DateTime(2024, 3, 5, 15, 7, 9);
        Assert.Equal((text, withSeconds), (DateTimeUtils.GetTimeAsString(time), DateTimeUtils.GetTimeAsString(time, true)));
    }

    [Fact]
    public void Time_spans_are_formatted()
    {
        // 90061 seconds are 1 day, 1 hour, 1 minute and 1 second; this format drops the day. The
        // sign is dropped too, as the next case shows.
        Assert.Equal("01:01:01", DateTimeUtils.ConvertSecondsToStringTimeSpan(90061));
        Assert.Equal("00:01:30", DateTimeUtils.ConvertSecondsToStringTimeSpan(-90));
        // A fraction adds milliseconds, rounded: 234.5 becomes 235.
        Assert.Equal("00:00:01:235", DateTimeUtils.ConvertSecondsToStringTimeSpan(1.2345));
        Assert.Equal("1d 2h 3m 4s", DateTimeUtils.ConvertSecondsToExtendedStringTimeSpan(93784, "d", "h", "m", "s"));
        // Turning off the four flags pads the numbers with zeros, days to three digits and the
        // rest to two.
        Assert.Equal(
            "001d 02h 03m 04s", DateTimeUtils.ConvertSecondsToExtendedStringTimeSpan(93784, "d", "h", "m", "s", false, false, false, false));
        // An empty or null unit leaves out its part, and the space after the previous part
        // remains.
        Assert.Equal("1d 3m ", DateTimeUtils.ConvertSecondsToExtendedStringTimeSpan(93784, "d", "", "m", null));
        // Values beyond the range are clamped instead of throwing.
        Assert.Equal(TimeSpan.MaxValue, DateTimeUtils.GetTimeSpanFromSeconds(1e300));
        Assert.Equal(9999, UnixTimeHelper.ToDateTime(1e300).Year);

        var span = new TimeSpan(1, 2, 5, 30);
        Assert.Equal(("1d 2h 5m", "1d 2h 5m 30s", "1d"), (span.GetReadableValue(), span.GetReadableValue(true), span.GetBestApproximation()));
        // Seconds are left out by default, so 30 seconds leave no part to show and the result is
        // "0s". A negative span gives the same.
        Assert.Equal(("0s", "0s"), (TimeSpan.FromSeconds(30).GetReadableValue(), TimeSpan.FromSeconds(-5).GetBestApproximation()));
    }

    /// <summary>
    /// Hours start at 60 minutes and are rounded down, so 119 minutes are 1 hour. Only the number 1
    /// takes the singular.
    /// </summary>
    [Theory]
    [InlineData(0, "0", "minutes")]
    [InlineData(1, "1", "minute")]
    [InlineData(45, "45", "minutes")]
    [InlineData(60, "1", "hour")]
    [InlineData(119, "1", "hour")]
    [InlineData(120, "2", "hours")]
    public void Durations_in_minutes_or_hours(uint minutes, string number, string unit) =>
        Assert.Equal((number, unit), (DateTimeUtils.FormatMinutesHoursDuration(minutes, out var id), id));

    [Fact]
    public void Relative_times_use_the_largest_unit_that_fits()
    {
        // The holes of an interpolated string are evaluated from left to right, so id is set
        // before it is printed.
        string Since(double days, int maxDays = 0) =>
            $"{DateTimeUtils.GetTimeStampWithBestApproximation(Now.AddDays(-days), out var id, maxDays)} {id}";
        string Until(double hours, int hoursUpTo) =>
            $"{DateTimeUtils.GetFutureTimeStampWithBestApproximation(Now.AddHours(hours), out var id, hoursUpTo)} {id}";
        string Expires(double hours, bool days) =>
            $"{DateTimeUtils.GetExpirationTimeStampWithBestApproximation(Now.AddHours(hours), out var id, days)} {id}";

        // A positive maximum caps the number of days, 10 to 7, while 0 means no cap. A time in the
        // future counts as now.
        Assert.Equal("7 timestamp_days", Since(10, 7));
        Assert.Equal("10 timestamp_days", Since(10));
        Assert.Equal("0 timestamp_now", Since(-1));
        // The last argument limits how long hours are used: 30 hours stay hours up to 48 but
        // become 1 day when the limit is 24.
        Assert.Equal("30 time_hour_text", Until(30, 48));
        Assert.Equal("1 time_day_text", Until(30, 24));
        Assert.Equal("15 time_minute_text", Until(0.25, 0));
        Assert.Equal("51 expiresin_hour", Expires(51, false));
        Assert.Equal("2 expiresin_day", Expires(51, true));
    }

    [Fact]
    public void Times_are_truncated_and_rounded_to_whole_units()
    {
        var time = new DateTime(2024, 3, 5, 10, 7, 31, 250);
        Assert.Equal(new DateTime(2024, 3, 5, 10, 7, 0), DateTimeUtils.Truncate(time, TimeSpan.FromMinutes(1)));
        Assert.Equal(time, DateTimeUtils.Truncate(time, TimeSpan.Zero));
        // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
        Assert.Equal((2, 4), (UnixTimeStampUtil.ConvertToLongSeconds(At(2.5)), UnixTimeStampUtil.ConvertToLongSeconds(At(3.5))));
        // The integer form cuts off the fraction, so 2.9 gives 2.
        Assert.Equal(2, DateTimeUtils.GetElapsedSeconds(Now.AddSeconds(-2.9), asInteger: true));

        static DateTime At(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
    }

    [Fact]
    public void Intervals_advance_in_order_and_then_wrap_around()
    {
        var waits = new GenericIntervalData(0.75f, 2, 4);
        // Seconds already holds the first interval before anything is selected, and the first
        // selection yields that same interval, so 0.75 appears twice. The call that returns false
        // has gone back to the start.
        var taken = new List<float> { waits.Seconds };
        while (waits.TryToSelectNext())
            taken.Add(waits.Seconds);
        taken.Add(waits.Seconds);
        Assert.Equal([0.75f, 0.75f, 2, 4, 0.75f], taken);
    }
}

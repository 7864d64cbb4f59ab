using Gridora.Engine;

namespace Gridora.Core;

// Two ways to count the seconds since 1970 are in use, and stored or sent numbers rely on each:
// one means the moment, the other the reading of the clock.

/// <summary>Seconds since 1970 of a moment, wherever its clock stands.</summary>
public static class UnixTimeHelper
{
    static readonly double earliest = (DateTime.MinValue - DateTime.UnixEpoch).TotalSeconds;
    static readonly double latest = (DateTime.MaxValue.Date - DateTime.UnixEpoch).TotalSeconds;

    public static double Now => ToUnixTimestamp(WallClock.UtcNow);

    public static double ToUnixTimestamp(DateTime dateTime)
    {
        if (dateTime.Kind == DateTimeKind.Unspecified)
            Log.Warning($"Possible wrong conversion to Unix Timestamp due to unknown DateTimeKind: {dateTime.Kind}");
        return (dateTime.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds;
    }

    /// <summary>The moment in local time if that is wanted, else in UTC.</summary>
    public static DateTime ToDateTime(double unixTimestamp, DateTimeKind kind = DateTimeKind.Utc)
    {
        // Such numbers come from files and servers too.
        var seconds = Math.Clamp(unixTimestamp, earliest, latest);
        var time = DateTime.UnixEpoch + DateTimeUtils.GetTimeSpanFromSeconds(seconds);
        return kind == DateTimeKind.Local ? time.ToLocalTime() : time;
    }
}

/// <summary>Seconds since 1970 on the clock that the time was read from: a local time counts as if it were UTC.</summary>
public static class UnixTimeStampUtil
{
    public static double ConvertToSeconds(DateTime dateTime) => (dateTime - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>In milliseconds.</summary>
    public static double Convert(DateTime dateTime) => ConvertToSeconds(dateTime) * 1000;

    public static long ConvertToLongSeconds(DateTime dateTime) => (long)Math.Round(ConvertToSeconds(dateTime), MidpointRounding.ToEven);

    public static DateTime ConvertFromSeconds(long timeStampSeconds) => DateTime.UnixEpoch.AddSeconds(timeStampSeconds);
}

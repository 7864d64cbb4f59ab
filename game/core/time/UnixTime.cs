using Gridora.Engine;

namespace Gridora.Core;

// Two kinds of Unix timestamp are in use, and stored or transmitted values rely on each: one converts to UTC first, the other
// ignores the time zone.

/// <summary>Unix timestamps that take the time zone into account.</summary>
public static class UnixTimeHelper
{
    static readonly double earliest = (DateTime.MinValue - DateTime.UnixEpoch).TotalSeconds;
    static readonly double latest = (DateTime.MaxValue.Date - DateTime.UnixEpoch).TotalSeconds;

    public static double Now => ToUnixTimestamp(WallClock.UtcNow);

    public static double ToUnixTimestamp(DateTime dateTime)
    {
        if (dateTime.Kind == DateTimeKind.Unspecified)
            Log.Warning($"Possible wrong conversion to Unix Timestamp due to unknown DateTimeKind: {dateTime.Kind}");
        return dateTime.ToUnixTimestamp();
    }

    /// <summary>Returns local time if that kind is requested, otherwise UTC.</summary>
    public static DateTime ToDateTime(double unixTimestamp, DateTimeKind kind = DateTimeKind.Utc)
    {
        // The value may come from a file or a server, so it may be out of range.
        var seconds = Math.Clamp(unixTimestamp, earliest, latest);
        var time = DateTime.UnixEpoch + DateTimeUtils.GetTimeSpanFromSeconds(seconds);
        return kind == DateTimeKind.Local ? WallClock.ToLocal(time) : time;
    }
}

/// <summary>Unix timestamps that ignore the time zone: a local time is treated as if it were UTC.</summary>
public static class UnixTimeStampUtil
{
    public static double ConvertToSeconds(DateTime dateTime) => (dateTime - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>In milliseconds.</summary>
    public static double Convert(DateTime dateTime) => ConvertToSeconds(dateTime) * 1000;

    public static long ConvertToLongSeconds(DateTime dateTime) => (long)Math.Round(ConvertToSeconds(dateTime), MidpointRounding.ToEven);

    public static DateTime ConvertFromSeconds(long timeStampSeconds) => DateTime.UnixEpoch.AddSeconds(timeStampSeconds);
}

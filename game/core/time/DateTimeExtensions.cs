using Gridora.Engine;

namespace Gridora.Core;

public static class DateTimeExtensions
{
    /// <summary>In seconds. A time of unspecified kind counts as local.</summary>
    public static double ToUnixTimestamp(this DateTime dateTime) => (WallClock.ToUtc(dateTime) - DateTime.UnixEpoch).TotalSeconds;
}

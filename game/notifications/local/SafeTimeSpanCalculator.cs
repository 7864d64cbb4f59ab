using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Notifications.Local;

/// <summary>Moves times out of quiet hours. Use a new instance for each scheduling pass.</summary>
public sealed class SafeTimeSpanCalculator(SafeTimeSpan span)
{
    readonly Dictionary<int, int> delayedByCustomEndHour = [];
    int numDelayedNotifications;

    /// <summary>For the general quiet hours, which include their first hour.</summary>
    public DateTime CalculateSafeTime(DateTime time)
    {
        var spansMidnight = span.EndHour < span.BeginHour;
        var (isAfterBegin, isBeforeEnd) = (time.Hour >= span.BeginHour, time.Hour < span.EndHour);
        var isQuiet = spansMidnight ? isAfterBegin || isBeforeEnd : isAfterBegin && isBeforeEnd;
        return isQuiet ? Postpone(time, spansMidnight && isAfterBegin, span.EndHour, numDelayedNotifications++) : time;
    }

    /// <summary>For a message's own quiet hours, which exclude both bounds.</summary>
    public DateTime CalculateSafeTime(DateTime time, CustomSafeTimespan window)
    {
        var (start, end) = (window.TimeStart, window.TimeEnd);
        var spansMidnight = end < start;
        var (isAfterStart, isBeforeEnd) = (time.TimeOfDay > start.TimeOfDay, time.TimeOfDay < end.TimeOfDay);
        if (!(spansMidnight ? isAfterStart || isBeforeEnd : isAfterStart && isBeforeEnd))
            return time;
        var earlier = delayedByCustomEndHour.GetValueOrDefault(end.Hour);
        delayedByCustomEndHour[end.Hour] = earlier + 1;
        return Postpone(time, spansMidnight && time.Hour >= start.Hour, end.Hour, earlier);
    }

    DateTime Postpone(DateTime time, bool toNextDay, int hour, int earlier) => time.Date.AddDays(toNextDay ? 1 : 0).AddHours(hour)
        .AddMinutes(span.MinutesToWaitWhenPushIsDelayed * earlier).AddSeconds(Chance.Int(0, span.MaxAdditionalRandomSecondsForDelayedNotifications));
}

/*
 * Activates at recurring times given by minute, hour and weekday. Each pattern yields its next
 * match, and the base class waits for the earliest.
 */
using System.Text.Json.Serialization;
using Gridora.Core;

namespace Gridora.Promotions;

public sealed class TriggerOnRecurringDate : TriggerOnDateBase
{
    public TriggerOnRecurringDate(TriggerOnRecurringDateConfig config, Action? callback) : base(config, callback) { }

    [JsonConstructor]
    TriggerOnRecurringDate() { }

    /// <summary>The first matching minute at or after the minute that contains the given time.</summary>
    public static long CalculateNextTimestamp(DateComponents components, long time)
    {
        // Each step only moves forward, and the order matters: from 10:50 to a 10:30 pattern, the
        // minutes give 11:30, then 23 hours give 10:30 the next day.
        var date = UnixTimeStampUtil.ConvertFromSeconds(time - time % 60);
        if (components.Minute >= 0)
            date = date.AddMinutes((components.Minute - date.Minute + 60) % 60);
        if (components.Hour >= 0)
            date = date.AddHours((components.Hour - date.Hour + 24) % 24);
        if (components.Weekday != WeekDay.None)
            date = date.AddDays(((int)components.Weekday - 1 - (int)date.DayOfWeek + 7) % 7);
        return PromoManager.ToTimestamp(date);
    }

    /// <summary>
    /// A match in the minute already begun is filtered out; if that leaves -1, the base class asks
    /// again at its next clock update.
    /// </summary>
    public override long GetClosestActivationTimestamp(long time) => ((TriggerOnRecurringDateConfig)Config).ActivationDates
        .Select(components => CalculateNextTimestamp(components, time)).Where(date => date > time).DefaultIfEmpty(-1).Min();

    internal override bool Fits(TriggerConfig config) => config is TriggerOnRecurringDateConfig;
}

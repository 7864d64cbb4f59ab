/*
 * Splits a time span into units, largest first, and joins as many of the leading ones as the
 * caller asks for.
 */
namespace Gridora.Promotions;

/// <summary>Counts in hours below 100 hours, and in weeks and days above.</summary>
public sealed class DefaultTimerDelegate : ITimerDelegate
{
    /// <summary>
    /// A request for 0 units still gives one, and the upper limit keeps the cast to int from
    /// overflowing.
    /// </summary>
    public string GetTimeLeftString(TimeSpan timeLeft, uint numberOfDateComponents) =>
        string.Join(' ', ComponentsOf(timeLeft).Take((int)Math.Clamp(numberOfDateComponents, 1, int.MaxValue)));

    static IEnumerable<string> ComponentsOf(TimeSpan span)
    {
        var texts = PromoManager.LocalizationDelegate;
        if (span.TotalHours < 100)
            yield return texts.ReplaceTimeStringHoursComponent($"{(int)span.TotalHours:00}");
        else
        {
            // Weeks, days and hours are skipped here when they are zero. With the default texts,
            // 100 hours gives 4d 04h 00m 00s, and 14 days gives 2w 00m 00s.
            if (span.Days >= 7)
                yield return texts.ReplaceTimeStringWeeksComponent($"{span.Days / 7}");
            if (span.Days % 7 != 0)
                yield return texts.ReplaceTimeStringDaysComponent($"{span.Days % 7}");
            if (span.Hours > 0)
                yield return texts.ReplaceTimeStringHoursComponent($"{span.Hours:00}");
        }

        yield return texts.ReplaceTimeStringMinutesComponent($"{span.Minutes:00}");
        yield return texts.ReplaceTimeStringSecondsComponent($"{span.Seconds:00}");
    }
}

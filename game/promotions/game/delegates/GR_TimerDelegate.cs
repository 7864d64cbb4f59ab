/*
 * Writes a countdown from the first few components that ComponentsOf yields, largest first, with
 * at least one even if zero are asked for. Nine days, three hours and five minutes give 1 week, 2
 * days and 3 hours.
 */
namespace Gridora.Promotions;

/// <summary>Counts in weeks down to seconds. Spans of a week omit minutes, and spans of a day omit seconds.</summary>
public sealed class GR_TimerDelegate : ITimerDelegate
{
    public string GetTimeLeftString(TimeSpan timeLeft, uint numberOfDateComponents) =>
        string.Concat(ComponentsOf(timeLeft).Take((int)Math.Clamp(numberOfDateComponents, 1, int.MaxValue)));

    static IEnumerable<string> ComponentsOf(TimeSpan span)
    {
        var texts = PromoManager.LocalizationDelegate;
        var (weeks, days) = Math.DivRem(span.Days, 7);
        if (weeks > 0)
            yield return texts.ReplaceTimeStringWeeksComponent($"{weeks}") + " ";
        if (days > 0)
            yield return texts.ReplaceTimeStringDaysComponent($"{days}") + " ";
        if (span.Hours > 0)
            yield return texts.ReplaceTimeStringHoursComponent($"{span.Hours}") + " ";
        // Zero minutes are written when there are hours, so 2:00:05 has 0 minutes between its
        // hours and its seconds.
        if (weeks == 0 && (span.Hours > 0 || span.Minutes > 0))
            yield return texts.ReplaceTimeStringMinutesComponent($"{span.Minutes}") + " ";
        if (span.Days == 0)
            yield return texts.ReplaceTimeStringSecondsComponent($"{span.Seconds}");
    }
}

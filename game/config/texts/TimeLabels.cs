using Gridora.Core;

namespace Gridora.Config;

/// <summary>Fills labels with a time span in its largest unit.</summary>
public static class TimeLabels
{
    /// <summary>Shows the time that has passed since then, such as "5 min ago".</summary>
    public static void ShowAge(this LocalizedRichText label, DateTime time, int maxDays = 0)
    {
        var number = DateTimeUtils.GetTimeStampWithBestApproximation(time, out var textId, maxDays);
        label.ShowNumber(textId, number);
    }
}

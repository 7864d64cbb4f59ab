using System.Globalization;

namespace Gridora.Core;

/// <summary>Formats durations with a one-letter suffix per unit.</summary>
public static class TimeSpanExtensions
{
    /// <summary>All units above zero, such as "1d 2h 5m".</summary>
    public static string GetReadableValue(this TimeSpan timeSpan, bool includeSeconds = false)
    {
        var text = "";
        foreach (var (count, letter) in Units(timeSpan))
            if (count > 0 && (letter != 's' || includeSeconds))
                text += string.Create(CultureInfo.InvariantCulture, $"{(letter == 'd' ? "" : " ")}{count}{letter}");
        return text == "" ? "0s" : text;
    }

    /// <summary>Only the largest unit above zero.</summary>
    public static string GetBestApproximation(this TimeSpan fullTimeSpan)
    {
        foreach (var (count, letter) in Units(fullTimeSpan))
            if (count > 0)
                return string.Create(CultureInfo.InvariantCulture, $"{count}{letter}");
        return "0s";
    }

    static (int Count, char Letter)[] Units(TimeSpan span) =>
        [(span.Days, 'd'), (span.Hours, 'h'), (span.Minutes, 'm'), (span.Seconds, 's')];
}

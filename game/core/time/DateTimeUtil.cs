using System.Globalization;

namespace Gridora.Core;

/// <summary>Dates as text of the form 2024_3_5_9_7_0, without time zone conversion.</summary>
public static class DateTimeUtil
{
    public static string DateTimeToDateStr(DateTime date) => string.Join('_', date.Year, date.Month, date.Day, date.Hour, date.Minute, date.Second);

    /// <summary>Missing parts count as 0, and an empty text gives <see cref="DateTime.MinValue"/>.</summary>
    /// <exception cref="ArgumentOutOfRangeException">The numbers are not a date.</exception>
    public static DateTime DateStrToDateTime(string? dateStr)
    {
        if (string.IsNullOrEmpty(dateStr))
            return DateTime.MinValue;
        var split = dateStr.Split('_');
        int At(int index) => ParseDateParameter(split, index);
        return new DateTime(At(0), At(1), At(2), At(3), At(4), At(5));
    }

    /// <summary>0 if the part is missing or not an integer.</summary>
    public static int ParseDateParameter(string[]? split, int index) =>
        int.TryParse(split?.ElementAtOrDefault(index), CultureInfo.InvariantCulture, out var number) ? number : 0;
}

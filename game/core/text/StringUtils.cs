using System.Globalization;

namespace Gridora.Core;

public static class StringUtils
{
    /// <summary>Formats an integer with a thousands separator.</summary>
    public static string FormatGroupSeparator(this long number, string separator = ",") =>
        number.ToString("N0", new NumberFormatInfo { NumberGroupSeparator = separator });
}

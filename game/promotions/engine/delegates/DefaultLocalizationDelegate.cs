/*
 * Works without translations: a tag is its own text, and each time unit gets a fixed one-letter
 * suffix.
 */
using System.Globalization;

namespace Gridora.Promotions;

public sealed class DefaultLocalizationDelegate : ILocalizationDelegate
{
    public string GetLocalizedString(string tag) => tag;

    /// <summary>
    /// Format throws a FormatException if the text uses a number beyond the array, such as
    /// placeholder 1 with a single replacement.
    /// </summary>
    public string ReplaceString(string text, string[] replacements) => string.Format(CultureInfo.InvariantCulture, text, args: replacements);

    public string ReplaceTimeStringWeeksComponent(string number) => number + "w";

    public string ReplaceTimeStringDaysComponent(string number) => number + "d";

    public string ReplaceTimeStringHoursComponent(string number) => number + "h";

    public string ReplaceTimeStringMinutesComponent(string number) => number + "m";

    public string ReplaceTimeStringSecondsComponent(string number) => number + "s";
}

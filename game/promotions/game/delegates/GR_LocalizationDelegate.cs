/*
 * Supplies offer texts and time units from the LocalizationManager, falling back to the text id
 * without one, and fills placeholders in texts.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Promotions;

public sealed class GR_LocalizationDelegate : ILocalizationDelegate
{
    public string GetLocalizedString(string tag) => Managers.Get<LocalizationManager>()?.GetLocalizedText(tag) ?? tag;

    /// <summary>Fills "$0" to "$9"; a bare "$" takes the first value. One pass, because a price may itself contain "$1".</summary>
    public string ReplaceString(string text, string[] replacements)
    {
        // With no values, replacements[0] below would throw.
        if (replacements.Length == 0)
            return text;
        // For "Buy $1 for $" with "5" and "gems", the parts "Buy ", "1 for " and "" give "Buy gems
        // for 5". A digit beyond the values stays as text: "$7" gives "57".
        var parts = text.Split('$');
        return parts[0] + string.Concat(parts.Skip(1).Select(part => part is [>= '0' and <= '9' and var digit, ..] && digit - '0' < replacements.Length
            ? replacements[digit - '0'] + part[1..]
            : replacements[0] + part));
    }

    public string ReplaceTimeStringWeeksComponent(string number) => Unit("time_week_text", number);

    public string ReplaceTimeStringDaysComponent(string number) => Unit("time_day_text", number);

    public string ReplaceTimeStringHoursComponent(string number) => Unit("time_hour_text", number);

    public string ReplaceTimeStringMinutesComponent(string number) => Unit("time_minute_text", number);

    public string ReplaceTimeStringSecondsComponent(string number) => Unit("time_second_text", number);

    /// <summary>
    /// Parses the number because GetNumberedText takes a long; text that is not a whole number
    /// throws, but only when a manager exists.
    /// </summary>
    static string Unit([Names(NamesAttribute.Text)] string textId, string number) =>
        Managers.Get<LocalizationManager>()?.GetNumberedText(textId, long.Parse(number, CultureInfo.InvariantCulture)) ?? textId;
}

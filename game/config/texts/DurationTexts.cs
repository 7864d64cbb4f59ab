using System.Text.RegularExpressions;
using Gridora.Core;

namespace Gridora.Config;

public static partial class DurationTexts
{
    [Names(NamesAttribute.Text)]
    static readonly string[] unitIds = ["days_short", "hours_short", "minutes_short", "seconds_short"];

    /// <summary>Translates the one-letter units of a duration such as "1d 2h" or "24 h".</summary>
    public static string Translated(string duration) =>
        Unit().Replace(duration, unit => Managers.Get<LocalizationManager>()?.GetLocalizedText(unitIds["dhms".IndexOf(unit.Value[0])]) ?? unit.Value);

    [GeneratedRegex(@"(?<=\d ?)[dhms]\b")]
    private static partial Regex Unit();
}

using Gridora.Config;
using Gridora.Core;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>Text formats that the season's screens share.</summary>
public static class SeasonTexts
{
    const int Hour = 60 * 60;
    const int Day = 24 * Hour;

    /// <summary>Days and hours; in the last hour, minutes and seconds.</summary>
    public static string TimeLeft(int seconds) =>
        seconds >= Hour ? Span(seconds, Localized("days_short"), Localized("hours_short"), "", "") : Span(seconds, "", "", Localized("minutes_short"), Localized("seconds_short"));

    /// <summary>The three largest units.</summary>
    public static string LongTimeLeft(int seconds) =>
        Span(seconds, Localized("days_short"), Localized("hours_short"), Localized("minutes_short"), seconds < Day ? Localized("seconds_short") : "");

    /// <summary>All four units, with two-digit minutes and seconds.</summary>
    public static string FullTimeLeft(int seconds) =>
        Span(seconds, Localized("days_short"), Localized("hours_short"), Localized("minutes_short"), Localized("seconds_short"), trim: false);

    /// <summary>Such as "+60", or "+1 Level".</summary>
    public static string Amount(PrizeData prize) =>
        prize.IsLevelUp ? "+1 " + Localized("product_level_up") : "+" + GrammaticalUtils.ConvertToSeparatedString((decimal)prize.Amount);

    public static string Localized([Names(NamesAttribute.Text)] string id) => Managers.Get<LocalizationManager>()?.GetLocalizedText(id) ?? id;

    /// <summary>The name of the goods, in the singular or plural that the amount requires.</summary>
    public static string NameOf(PrizeData prize) =>
        prize.IsLevelUp ? Localized("season_prize_level_up") : Managers.Get<LocalizationManager>()?.GetNumberedText("product_" + prize.Id, prize.Amount) ?? "";

    /// <summary>Fills in the label's placeholder and colours its bracketed keyword. Call it again after a change of language.</summary>
    public static void Highlight(this LocalizedRichText label, SKColor colour, bool toUpper = true, string value = "")
    {
        label.GenericTextReplacement(value);
        label.KeywordHighlight(colour, toUpper);
        label.Localize();
    }

    static string Span(int seconds, string days, string hours, string minutes, string secondsWord, bool trim = true) =>
        DateTimeUtils.ConvertSecondsToExtendedStringTimeSpan(Math.Max(1, seconds), days, hours, minutes, secondsWord, true, true, trim, trim).TrimEnd();
}

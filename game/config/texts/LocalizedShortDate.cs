/*
 * Shows match dates through a LocalizedRichText and keeps them in the current language. Live,
 * today, yesterday and tomorrow are set as text ids, which LocalizedRichText translates again by
 * itself. Day and month form a literal text, so the date and the result are remembered here and
 * the text is rebuilt on enabling and after a language change.
 */
using System.Globalization;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Shows a match date as "today", "yesterday" or "tomorrow", or else as day and month.</summary>
public sealed class LocalizedShortDate : Component
{
    [Names(NamesAttribute.Text)]
    static readonly string[] months =
    [
        "calendary_month_1", "calendary_month_2", "calendary_month_3", "calendary_month_4", "calendary_month_5", "calendary_month_6",
        "calendary_month_7", "calendary_month_8", "calendary_month_9", "calendary_month_10", "calendary_month_11", "calendary_month_12",
    ];

    /// <summary>The date last written as day and month, and its text.</summary>
    DateTime writtenDate;
    string? writtenText;

    /// <summary>Defaults to the component on the same node.</summary>
    public LocalizedRichText? localizedRichText;

    public LocalizedRichText LocalizedRichTextComponent =>
        localizedRichText ??= Get<LocalizedRichText>() ?? throw new InvalidOperationException($"{Node.Path} has no LocalizedRichText");

    public Text GetTMP() => LocalizedRichTextComponent.GetTMP();

    public void SetDate(DateTime date, bool isLive = false)
    {
        var text = LocalizedRichTextComponent;
        date = DateTimeUtils.ToDisplayedTime(date);
        // Both times are cut to whole days in displayed time. At 23:30, a match at 00:10 the next
        // day gives 1 and counts as tomorrow, though it is only 40 minutes away.
        switch ((date.Date - DateTimeUtils.ToDisplayedTime(DateTimeUtils.GetCurrentTime()).Date).Days)
        {
            // Matches any difference in days, so it has to stay first for a live match to take
            // precedence over its date.
            case var _ when isLive:
                text.SetLocalizationId("match_live");
                break;
            case 0:
                text.SetLocalizationId("match_today");
                break;
            case -1:
                text.SetLocalizationId("match_yesterday");
                break;
            case 1:
                text.SetLocalizationId("match_tomorrow");
                break;
            default:
                WriteDayAndMonth(date);
                break;
        }
    }

    /// <summary>Shows the date in the current culture's short format.</summary>
    public void SetCompleteMonthDate(DateTime date) => LocalizedRichTextComponent.Text = date.ToString("d", CultureInfo.CurrentCulture);

    protected override void OnEnabled()
    {
        Managers.Get<LocalizationManager>()?.OnLanguageDataLoaded += OnLanguageDataLoaded;
        // The language may have changed while the component was disabled and not subscribed.
        WriteAgain();
    }

    protected override void OnDisabled() => Managers.Get<LocalizationManager>()?.OnLanguageDataLoaded -= OnLanguageDataLoaded;

    void OnLanguageDataLoaded(string id) => WriteAgain();

    /// <summary>Does nothing if the text has been replaced since.</summary>
    void WriteAgain()
    {
        if (writtenText is not null && LocalizedRichTextComponent.Text == writtenText)
            WriteDayAndMonth(writtenDate);
    }

    void WriteDayAndMonth(DateTime date)
    {
        writtenDate = date;
        // Months count from 1 and the array from 0, so 7 March uses index 2, "calendary_month_3".
        writtenText = $"{date.Day} {Managers.Get<LocalizationManager>()?.GetLocalizedText(months[date.Month - 1])}";
        // Setting Text also clears the text id, so LocalizedRichText does not replace the date at
        // the next language change.
        LocalizedRichTextComponent.Text = writtenText;
    }
}

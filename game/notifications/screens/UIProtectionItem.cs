using Gridora.Config;
using Gridora.Core;
using Gridora.SeasonPass;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>The row of a protection, with the time that is left of it.</summary>
public sealed class UIProtectionItem : UIInboxItem
{
    public LocalizedRichText mainDescription = null!;
    public LocalizedRichText secondaryDescription = null!;
    public LocalizedRichText skillProtectionProductText = null!;

    public override void Setup(IListItemData item, int index)
    {
        var protection = (NotificationSkillProtectionData)item;
        mainDescription.GenericTextReplacement(Translated(protection.DurationTimeSpan.GetBestApproximation()));
        ShowAge(secondaryDescription, protection);
        var left = protection.ExpirationDate - DateTimeUtils.GetCurrentTime();
        skillProtectionProductText.SetLocalizationId(protection.IsActive ? "time_left_label" : "ended_label");
        skillProtectionProductText.GenericTextReplacement(Translated(left.GetReadableValue(includeSeconds: left.TotalMinutes < 1).Trim()));
    }

    static string Translated(string duration) => string.Concat(duration.Select(letter => letter switch
    {
        'd' => SeasonTexts.Localized("days_short"),
        'h' => SeasonTexts.Localized("hours_short"),
        'm' => SeasonTexts.Localized("minutes_short"),
        's' => SeasonTexts.Localized("seconds_short"),
        _ => $"{letter}",
    }));
}

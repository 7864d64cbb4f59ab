/*
 * Shows a skill protection with its full duration, its age and the time left. Setup writes the
 * duration once per entry, while ShowTimes recalculates the rest from the current time whenever it
 * runs.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>The row of a protection, with the time that is left of it.</summary>
public sealed class UIProtectionItem : UIInboxItem
{
    public LocalizedRichText mainDescription = null!;
    public LocalizedRichText secondaryDescription = null!;
    public LocalizedRichText skillProtectionProductText = null!;

    NotificationSkillProtectionData protection = null!;

    public override void Setup(IListItemData item, int index)
    {
        protection = (NotificationSkillProtectionData)item;
        mainDescription.GenericTextReplacement(DurationTexts.Translated(protection.DurationTimeSpan.GetBestApproximation()));
        ShowTimes();
    }

    protected override void ShowTimes()
    {
        secondaryDescription.ShowAge(protection.DateTime);
        var left = protection.ExpirationDate - DateTimeUtils.GetCurrentTime();
        skillProtectionProductText.SetLocalizationId(protection.IsActive ? "time_left_label" : "ended_label");
        // Seconds appear only below one minute: 45 seconds are 0.75 minutes, so they are included,
        // while 90 seconds are 1.5 minutes and leave them out.
        skillProtectionProductText.GenericTextReplacement(DurationTexts.Translated(left.GetReadableValue(includeSeconds: left.TotalMinutes < 1).Trim()));
    }
}

/*
 * Fills a localized message with the start and length of the scheduled maintenance each time it is
 * shown. A running tutorial's panel is hidden meanwhile and restored when hiding starts. If no
 * maintenance is scheduled by then, the popup closes itself.
 */
using System.Collections;
using System.Globalization;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>Announces the time and duration of scheduled maintenance. It waits for other popups to close.</summary>
public sealed class UIScheduledMaintenanceInfoPopup : UIConfirmationPopup
{
    public LocalizedRichText message = null!;

    public override bool CanBeTriggered => UIWrapper.CurrentPopup is null;

    static ITutorial? RunningTutorial => Managers.Get<ITutorial>() is { IsInProgress: true } tutorial ? tutorial : null;

    protected override void OnShowStart()
    {
        if (Managers.Get<MaintenanceManager>()?.GetScheduledMaintenance() is not { } maintenance)
        {
            // Closing waits for the routine's next step, so that the show sequence that called
            // this method can finish first.
            StartRoutine(CloseAfterOpening());
            return;
        }

        RunningTutorial?.HidePanel();
        var number = DateTimeUtils.FormatMinutesHoursDuration(maintenance.DurationInMinutes, out var unit);
        // The popup can be shown again, so the replacements of an earlier showing are removed
        // before new ones are added.
        message.ClearReplacementConfigurations();
        var start = DateTimeUtils.ToDisplayedTime(maintenance.Date);
        message.AddReplacementConfiguration("[Date]", start.ToString("d", CultureInfo.CurrentCulture));
        message.AddReplacementConfiguration("[Time]", start.ToString("t", CultureInfo.CurrentCulture));
        // The formatted number is parsed back so that the unit's wording fits the number
        // displayed, not the raw minutes.
        var unitText = Managers.Get<LocalizationManager>()?.GetNumberedText(unit, long.Parse(number, CultureInfo.InvariantCulture));
        message.AddReplacementConfiguration("[Duration]", number + GrammaticalUtils.WordSpace + unitText);
        message.Localize();
    }

    protected override void OnHideStart() => RunningTutorial?.RestorePanelWithCurrentStep();

    protected override void OnConfirmButton() => OnCloseButton();

    IEnumerator CloseAfterOpening()
    {
        yield return null;
        UIWrapper.ClosePopup(this);
    }
}

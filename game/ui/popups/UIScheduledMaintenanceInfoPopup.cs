using System.Globalization;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>Announces the time and duration of scheduled maintenance. It waits for other popups and the tutorial to finish.</summary>
public sealed class UIScheduledMaintenanceInfoPopup : UIConfirmationPopup
{
    public LocalizedRichText message = null!;

    public override bool CanBeTriggered => UIWrapper.CurrentPopup is null && Managers.Get<ITutorial>() is not { IsInProgress: true };

    protected override void OnShowStart()
    {
        if (Managers.Get<MaintenanceManager>()?.GetScheduledMaintenance() is not { } maintenance)
            return;
        var number = DateTimeUtils.FormatMinutesHoursDuration(maintenance.DurationInMinutes, out var unit);
        message.ClearReplacementConfigurations();
        message.AddReplacementConfiguration("[Date]", maintenance.Date.ToString("d", CultureInfo.CurrentCulture));
        message.AddReplacementConfiguration("[Time]", maintenance.Date.ToString("t", CultureInfo.CurrentCulture));
        message.AddReplacementConfiguration("[Duration]", $"{number} {Managers.Get<ITexts>()?.GetLocalizedText(unit)}");
        message.Localize();
    }

    protected override void OnConfirmButton() => OnCloseButton();
}

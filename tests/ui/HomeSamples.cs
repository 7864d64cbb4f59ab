/*
 * Lists the general screens to be sampled: the main page, settings, connection and maintenance
 * popups, and generic messages. Most entries only name the screen type, while those that need data
 * or arguments pass a callback that prepares or opens the screen.
 */
using Gridora.Home;
using Gridora.Services;
using Gridora.Settings;
using Gridora.Tests.Player;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>Samples of the screens that belong to no other feature.</summary>
sealed class HomeSamples : ScreenSamples
{
    /// <summary>
    /// The list is rebuilt on each read. The main page occurs twice, once filled by HomeRowSamples
    /// and once without data, with the variant telling them apart.
    /// </summary>
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<UIMainPage>(HomeRowSamples.Fill),
        ScreenSample.Page<UIMainPage>(variant: "Empty"),
        ScreenSample.Popup<UISettingsPopup>(),
        ScreenSample.Popup<UILanguagePopup>(),
        ScreenSample.Popup<UICreditsPopup>(),
        ScreenSample.Popup<UIWaitingForReconnectionPopup>(),
        ScreenSample.Popup<UICantConnectPopup>(),
        ScreenSample.Popup<UILiveIssuesPopup>(),
        ScreenSample.Popup<UIConfigUpdatePopup>(),
        ScreenSample.Popup<UIUpdateGamePopup>(),
        new(nameof(UIScheduledMaintenanceInfoPopup), () =>
        {
            // The maintenance has to be announced before the popup opens, so that the popup has a
            // time to show.
            FakeServer.Maintenance("2026-03-04T15:30:00", 45);
            UIWrapper.OpenPopup<UIScheduledMaintenanceInfoPopup>();
        }),
        ScreenSample.Popup<UIQuitPopup>(),
        new(nameof(UIAlertPopup), () => UIAlertPopup.Open("Friends", "Allow the game to see which of your friends play?", ["Not now", "Allow"])),
        ScreenSample.Popup<UIGenericFeedbackPopup>(popup => popup.Setup("home_nothing_text")),
    ];
}

/*
 * Reacts to received A/B test groups by triggering the prompt if the platform requires it, the
 * player's group is included and tracking isn't authorized yet. The timeout state is switched off
 * before the prompt and on again in OnDismissed.
 */
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;
using Gridora.Player;

namespace Gridora.Login;

/// <summary>Shows the platform's tracking prompt, where there is one, once the session's A/B test groups are known.</summary>
public sealed class GR_IdfaPopup : Component
{
    public IdfaPopupImplementation Implementation { get; set; } = new VoidIdfaPopupImplementation();

    /// <summary>
    /// Contains the user id, so each account on a device is reported separately.
    /// </summary>
    static string SeenKey => PlayerData.UserInfo.UserId + "_ATT_Popup_Seen";

    static bool IsReported => PlayerPrefWrapper.GetSharedInt(SeenKey, 0) != 0;

    bool IsPopupEnabled => Implementation.IsRequiredByPlatform
        && ConfigurationManager.Handler<IdfaConfigurationReader>().Includes(Managers.Get<ConfigurationManager>()!.ConfigurationAbTests);

    protected override void OnStarted() => GR_ABTestsReader.OnABTestsReceived += OnABTestsReceived;

    void OnABTestsReceived()
    {
        // Leaves before the timeout state is touched, since no dismissal would follow to restore
        // it.
        if (!IsPopupEnabled || Implementation.IsAuthorized)
            return;
        Network.GetMessage<TimeoutStateMessage>()?.Send(false);
        if (!IsReported)
            GR_Analytics.Instance?.TrackUserSawNativeIdfaPopup();
        Implementation.TriggerIdfaPopup(OnDismissed);
    }

    void OnDismissed()
    {
        Network.GetMessage<TimeoutStateMessage>()?.Send(true);
        // Without analytics nothing is saved, so a later prompt can still be reported.
        if (IsReported || GR_Analytics.Instance is not { } analytics)
            return;
        analytics.TrackUserInteractionWithNativeIdfaPopup(Implementation.IsAuthorized);
        PlayerPrefWrapper.SaveSharedInt(SeenKey, 1);
        PlayerPrefWrapper.SaveSharedData();
    }
}

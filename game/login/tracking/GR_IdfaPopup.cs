using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;

namespace Gridora.Login;

/// <summary>Shows the platform's tracking prompt, where there is one, once the session's A/B test groups are known.</summary>
public sealed class GR_IdfaPopup : Component
{
    public IdfaPopupImplementation Implementation { get; set; } = new VoidIdfaPopupImplementation();

    bool IsPopupEnabled => Implementation.IsRequiredByPlatform
        && ConfigurationManager.Handler<IdfaConfigurationReader>().Includes(Managers.Get<ConfigurationManager>()!.ConfigurationAbTests);

    protected override void OnStarted() => GR_ABTestsReader.OnABTestsReceived += OnABTestsReceived;

    void OnABTestsReceived()
    {
        if (!IsPopupEnabled || Implementation.IsAuthorized)
            return;
        Network.GetMessage<TimeoutStateMessage>()?.Send(false);
        Implementation.TriggerIdfaPopup(OnDismissed);
    }

    static void OnDismissed() => Network.GetMessage<TimeoutStateMessage>()?.Send(true);
}

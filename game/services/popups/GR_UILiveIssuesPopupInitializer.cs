using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>Shows the live-issues popup instead of the reconnection popup while the server is down.</summary>
public sealed class GR_UILiveIssuesPopupInitializer : UserInterfaceInitializer, IDependantModule
{
    GR_UIReconnectionPopupMainInitializer? reconnection;

    public IReadOnlyList<Type> DependenceManagers => [typeof(MaintenanceManager)];

    GR_UIReconnectionPopupMainInitializer? Reconnection => reconnection ??= World.Find<GR_UIReconnectionPopupMainInitializer>();

    public void Enable() => Managers.Get<MaintenanceManager>()!.OnServerStatusReceived += OnServerStatusReceived;

    public void Disable() => Managers.Get<MaintenanceManager>()!.OnServerStatusReceived -= OnServerStatusReceived;

    protected override void OnPageShown(UIPage page) { }

    protected override void OnPopupShown(UIPopup? popup)
    {
        if (popup is UILiveIssuesPopup)
            Reconnection?.OnLiveIssuesShown(true);
    }

    protected override void OnPopupHidden(UIPopup popup)
    {
        if (popup is UILiveIssuesPopup)
            Reconnection?.OnLiveIssuesShown(false);
    }

    static void OnServerStatusReceived(bool isOn)
    {
        if (isOn)
            UIWrapper.ClosePopup<UILiveIssuesPopup>();
        else if (UIWrapper.CurrentPopup is not UILiveIssuesPopup)
            UIWrapper.OpenPopup<UILiveIssuesPopup>();
    }
}

using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Notifications.Local;

/// <summary>Keeps the tapped notification for the next login, and the page that it asks for until the first page is chosen.</summary>
public sealed class GR_LaunchingNotifications : BaseManager
{
    public enum PageType
    {
        None,
        Chat,
    }

    public event Action<GR_LaunchingNotification>? OnLaunchingNotificationReceived;

    public static GR_LaunchingNotifications? Instance => Managers.Get<GR_LaunchingNotifications>();

    public GR_LaunchingNotification? LaunchingNotification { get; private set; }

    public PageType PageToShowAtLaunch { get; set; }

    /// <summary>Returns the page that it has opened.</summary>
    public PageType TryToOpenPageToShowAtLaunch()
    {
        var page = PageToShowAtLaunch;
        PageToShowAtLaunch = PageType.None;
        // The tutorial allows no other page, and leads to the chat itself.
        if (Managers.Get<ITutorial>() is { IsInProgress: true })
            return PageType.None;
        if (page == PageType.Chat)
        {
            UIWrapper.OpenPage<UIMainPage>(closePopups: true, forceRefresh: true);
            // A player without a club has no chat.
            if (PlayerData.UserInfo.TeamId.Length > 0)
                UIWrapper.OpenPage<UIClubPage>(closePopups: true, forceRefresh: true);
        }

        return page;
    }

    protected override void OnStarted()
    {
        NotificationsService.Instance!.SetLaunchingDataListener(OnNotificationReceived);
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, _ =>
        {
            LaunchingNotification?.ExecuteActions();
            LaunchingNotification = null;
        });
        Network.SubscribeUntilDisabled<DisconnectMessage>(this, _ => PageToShowAtLaunch = PageType.None);
    }

    void OnNotificationReceived(LaunchOrigin origin)
    {
        var service = NotificationsService.Instance!;
        var payloads = origin == LaunchOrigin.Local ? service.ReceivedLocalNotifications : service.ReceivedRemoteNotifications;
        LaunchingNotification = GR_LaunchingNotification.Build(payloads[^1], origin);
        if (LaunchingNotification is not null)
            OnLaunchingNotificationReceived?.Invoke(LaunchingNotification);
    }
}

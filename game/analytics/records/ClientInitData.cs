using Gridora.Core;
using Gridora.Notifications.Local;
using Gridora.Services;

namespace Gridora.Analytics;

/// <summary>Sends the two events that describe the client at the start of a session.</summary>
public sealed class ClientInitData
{
    /// <summary>Badge, sound and alert.</summary>
    const NotificationType AnyType = (NotificationType)7;

    /// <summary>The notification that launched the game, until it has been reported.</summary>
    public string? NotificationId { get; set; }

    static string? OpenUrl => GR_OpenAppLinks.Instance?.OpenAppUrl;

    public static void Send() => new OrbiskEvent("client_init")
    {
        ["platform"] = OrbiskFill.GetPlatform(),
        ["device_id"] = Utils.General.UserId,
        ["advertising_tracking_enabled"] = false,
        ["open_url"] = OpenUrl is { Length: > 0 } url ? url : null,
    }.Queue();

    public void SendExtended(int inbox)
    {
        var isEnabled = NotificationsService.Instance?.Options.AreNotificationsEnabled(AnyType) == true;
        new OrbiskEvent("client_init_extended")
        {
            ["notifications_enabled"] = isEnabled,
            ["push_token"] = NotificationsService.Instance?.RemoteToken ?? "",
            ["inbox"] = inbox,
            ["notification_id"] = NotificationId is { Length: > 0 } id ? id : null,
            ["friends_online_notification"] = isEnabled ? true : null,
            ["notification_online_status"] = isEnabled ? true : null,
        }.Queue();
        NotificationId = null;
    }
}

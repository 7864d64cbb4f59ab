/*
 * Offers short access to three notification objects, looked up at each read rather than cached, so
 * callers must handle null.
 */
using Gridora.Notifications.Local;

namespace Gridora.Core;

public sealed partial class LibrariesManager
{
    public NotificationsService? NotificationsService => Managers.Get<NotificationsService>();

    public GR_LocalNotifications? LocalNotifications => Managers.Get<GR_LocalNotifications>();

    public GR_LaunchingNotifications? LaunchingNotifications => Managers.Get<GR_LaunchingNotifications>();
}

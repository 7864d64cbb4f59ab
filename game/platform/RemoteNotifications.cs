using Gridora.Engine;

namespace Gridora.Platform;

/// <summary>
/// Replaces the phone's push notification service. A desktop receives no notifications; the server only gets an id for this
/// installation.
/// </summary>
public static class RemoteNotifications
{
    public static string Token => Device.Id;
}

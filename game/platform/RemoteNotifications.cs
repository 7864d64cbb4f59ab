using Gridora.Engine;

namespace Gridora.Platform;

/// <summary>
/// Stands for the phone's service that brings notices from the server. None come on a desktop; the server only gets to
/// know a name for this installation.
/// </summary>
public static class RemoteNotifications
{
    public static string Token => Device.Id;
}

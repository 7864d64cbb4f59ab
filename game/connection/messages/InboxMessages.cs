/*
 * Fetches and collects inbox notifications and receives their updates; the delegate that a class
 * passes to its base picks its payload out of the server message.
 */
using Varnu.Lobby;
using Varnu.NotificationHub;

namespace Gridora.Connection;

public sealed class GetNotificationsListMessage() : FromServerTcpMessage<NotificationResponse>(m => m.NotificationResponse)
{
    public void Send() => InternalSend(new() { NotificationRequest = new() });
}

public sealed class NotificationUpdateMessage() : FromServerTcpMessage<Notification>(m => m.Notification);

public sealed class CollectNotificationMessage() : FromServerTcpMessage<CollectNotificationResponse>(m => m.CollectNotificationResponse)
{
    public void Send(string notificationId) =>
        InternalSend(new() { CollectNotificationRequest = new() { NotificationId = notificationId } });
}

/// <summary>
/// Reads the same response as CollectNotificationMessage, but its subscribers hear nothing unless
/// the collection succeeded and carries wallet updates.
/// </summary>
public sealed class WalletNotificationClaimUpdateMessage()
    : FromServerTcpMessage<WalletUpdates>(m => m.CollectNotificationResponse?.Success?.WalletUpdates);

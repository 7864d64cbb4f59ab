/*
 * Copies the details of a gift from its payload, which must be set. Claims find a gift by GiftId,
 * not by the entry's Id.
 */
using Varnu.NotificationHub;

namespace Gridora.Notifications;

public sealed class NotificationGiftData(Notification notification) : NotificationCollectableData(notification)
{
    public string GiftId { get; } = notification.GiftNotification.GiftId;

    public string ProductId { get; } = notification.GiftNotification.ProductId;

    public uint Quantity { get; } = notification.GiftNotification.Quantity;

    public string DescriptionId => "gift_notification_description";
}

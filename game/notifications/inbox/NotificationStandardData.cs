using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>Another player has changed the amount of one of the player's products.</summary>
public sealed class NotificationStandardData(Notification notification) : NotificationBaseData(notification)
{
    public string Style { get; } = notification.StandardNotification.Style;

    public string ProductId { get; } = notification.StandardNotification.ProductId;

    public int Delta { get; } = notification.StandardNotification.Delta;
}

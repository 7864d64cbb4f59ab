using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>An entry of the inbox. Its flags are local, and are lost when the server sends the whole inbox again.</summary>
public abstract class NotificationBaseData(Notification notification) : ListItemData
{
    public string Id { get; } = notification.NotificationId;

    public string SenderId { get; } = notification.SenderId;

    public string SenderName { get => DeletedPlayers.ShownName(SenderId, field); } = notification.SenderFullName;

    public DateTime DateTime { get; } = DateTimeUtils.ConvertFromIso(notification.Datetime);
}

using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>A referred friend has joined. The bonus is already in the wallet.</summary>
public sealed class NotificationFacebookReferralBonusData(Notification notification) : NotificationBaseData(notification)
{
    public string ProductId { get; } = notification.ReferralBonus.ProductId is { Length: > 0 } id ? id : "energy";

    public uint Quantity { get; } = notification.ReferralBonus.Delta > 0 ? (uint)notification.ReferralBonus.Delta : 75;
}

/*
 * Reads the rank and rewards once, at construction, so the prize must be set;
 * ConvertToClientNotification checks that before creating the entry.
 */
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>A prize of the friends track.</summary>
public sealed class NotificationFriendsReferralBundleData(Notification notification) : NotificationCollectableData(notification)
{
    public uint Rank { get; } = notification.FriendsTrackBonus.Prize.Rank;

    public IReadOnlyList<(string ProductId, int Amount)> Rewards { get; } =
        ToRewards(notification.FriendsTrackBonus.Bonus.Select(line => (line.ProductId, line.Quantity)));
}

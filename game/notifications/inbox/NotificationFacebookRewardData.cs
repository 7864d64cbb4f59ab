using Gridora.Config;
using Gridora.Rewards;
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>The reward for signing in with Facebook. Without a bonus in the notification it lists the configured rewards.</summary>
public sealed class NotificationFacebookRewardData(Notification notification) : NotificationCollectableData(notification)
{
    public IReadOnlyList<(string ProductId, int Amount)> Rewards { get; } = notification.SocialLoginBonus is { } bonus
        ? ToRewards(bonus.Bonus.Reverse().Select(line => (line.ProductId, line.Quantity)))
        : [.. ConfigurationManager.Handler<FacebookLoginRewardsReader>().GetFacebookLoginRewardsData().Select(row => (row.ProductId, ToAmount(row.Quantity)))];

    static int ToAmount(string quantity) => int.TryParse(quantity, out var amount) ? Math.Max(0, amount) : 0;
}

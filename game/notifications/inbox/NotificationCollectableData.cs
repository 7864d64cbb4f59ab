/*
 * Adds a one-way, local collected flag to an inbox entry and a helper that turns server reward
 * lines into product amounts.
 */
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>An entry with goods that the player has to collect.</summary>
public abstract class NotificationCollectableData(Notification notification) : NotificationBaseData(notification)
{
    public bool Collected { get; private set; }

    public void Collect() => Collected = true;

    /// <summary>
    /// The zero check precedes the cast: 3000000000 wraps to -1294967296 and stays listed with
    /// amount 0.
    /// </summary>
    protected static List<(string ProductId, int Amount)> ToRewards(IEnumerable<(string ProductId, ulong Quantity)> lines) =>
    [
        .. lines.Where(line => line.ProductId.Length > 0 && line.Quantity != 0)
            .Select(line => (line.ProductId, Math.Max(0, unchecked((int)line.Quantity)))),
    ];
}

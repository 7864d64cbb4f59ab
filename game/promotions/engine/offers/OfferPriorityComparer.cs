/*
 * Sorts offers with the preferred one first; each criterion counts only if those before it leave
 * the order open.
 */
namespace Gridora.Promotions;

/// <summary>Orders offers by type, priority, badge time left, most recent activation and name.</summary>
public sealed class OfferPriorityComparer : IComparer<Offer>
{
    public static OfferPriorityComparer Instance { get; } = new();

    public int Compare(Offer? a, Offer? b)
    {
        ArgumentNullException.ThrowIfNull(a);
        ArgumentNullException.ThrowIfNull(b);
        // The operands are swapped, so the higher type comes first.
        if (a.Config.OfferType != b.Config.OfferType)
            return b.Config.OfferType.CompareTo(a.Config.OfferType);
        if (a.OfferPriority != b.OfferPriority)
            return b.OfferPriority.CompareTo(a.OfferPriority);
        var (leftOfA, leftOfB) = (a.GetBadgeRemainingTime(), b.GetBadgeRemainingTime());
        // Less time left comes first, 60 seconds before 300, but only if both have some; a -1 on
        // either side skips this step.
        if (leftOfA > 0 && leftOfB > 0 && leftOfA != leftOfB)
            return leftOfA.CompareTo(leftOfB);
        if (a.LastActivationTimestamp != b.LastActivationTimestamp)
            return b.LastActivationTimestamp.CompareTo(a.LastActivationTimestamp);
        return string.CompareOrdinal(a.Config.OfferName, b.Config.OfferName);
    }
}

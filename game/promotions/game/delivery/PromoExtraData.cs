/*
 * Answers questions about an offer's flags from a table that Setup replaces as a whole, with a
 * copy of what it is given. Before the first Setup, and for an offer without a row, Of falls back
 * to withoutRow.
 */
namespace Gridora.Promotions;

/// <summary>Flags per offer, from the sheet "promoExtraData".</summary>
public sealed class PromoExtraData
{
    /// <summary>
    /// An offer missing from the sheet has a bubble, and its popup can be dismissed by a tap.
    /// </summary>
    static readonly Info withoutRow = new(HasBubble: true, BelongsToPomPromoSystem: false, PopupCanBeDismissedOnTap: true);

    Dictionary<string, Info> infoByPromoId = [];

    public void Setup(IReadOnlyDictionary<string, Info> infos) => infoByPromoId = new(infos);

    /// <summary>Whether the active offer counts in the shop's badge.</summary>
    public bool PromoHasBubble(string offerId) => Of(offerId).HasBubble;

    public bool BelongsToPomPromoSystem(string offerId) => Of(offerId).BelongsToPomPromoSystem;

    public bool PopupCanBeDismissedOnTap(string offerId) => Of(offerId).PopupCanBeDismissedOnTap;

    Info Of(string offerId) => infoByPromoId.GetValueOrDefault(offerId, withoutRow);

    public readonly record struct Info(bool HasBubble, bool BelongsToPomPromoSystem, bool PopupCanBeDismissedOnTap);
}

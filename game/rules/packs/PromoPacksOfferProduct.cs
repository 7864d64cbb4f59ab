/*
 * Records whether one pack of a family's offer was bought.
 */
namespace Gridora.Rules;

public sealed class PromoPacksOfferProduct
{
    public PromoPacksOfferProductType Type { get; init; }

    public bool Purchased { get; set; }
}

namespace Gridora.Rules;

/// <summary>The saved offer of one pack family.</summary>
public sealed class PromoPacksPersistenceData
{
    /// <summary>In Unix seconds, UTC.</summary>
    public double EndPromoTimestamp { get; init; }

    public bool OfferActivated { get; set; }

    public List<PromoPacksOfferProduct>? OfferProducts { get; init; }
}

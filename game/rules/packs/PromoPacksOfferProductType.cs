namespace Gridora.Rules;

/// <summary>The packs of all families. The numbers are stored.</summary>
public enum PromoPacksOfferProductType
{
    Pro,
    Elite,
    Legends,
    Supreme,
    Overlord,
    Motivation,
    Inspiration,
    Heroic,
    Fearless,
    Dauntless,
}

/*
 * Carries one product's store data to InAppManager, which files it by catalogue id for price and
 * description lookups.
 */
namespace Gridora.Shop;

/// <summary>A product as the store reports it.</summary>
public sealed record InAppProduct(string Id, string Price, double LocalizedPrice, string CurrencyCode, bool IsConsumable = true)
{
    public const string PRICE_NOT_AVAILABLE = "...";

    public string Title { get; init; } = "";
    public string Description { get; init; } = "";
    public string Type { get; init; } = "";

    /// <summary>
    /// An empty price becomes "...", so callers need no check of their own.
    /// </summary>
    public string DisplayPrice => Price.Length == 0 ? PRICE_NOT_AVAILABLE : PriceTexts.FixYen(Price);
}

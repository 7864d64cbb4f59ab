namespace Gridora.Shop;

/// <summary>The prices used for tracking, by the catalogue's price tier.</summary>
public sealed class PricesByTier
{
    readonly Dictionary<int, float> prices = [];

    public void AddTier(int tier, float price) => prices[tier] = price;

    public void Clear() => prices.Clear();

    /// <summary>-1 if the product or its tier is unknown.</summary>
    public float GetPrice(string catalogueId) =>
        PurchasesConfigurationReader.Get.GetProductData(catalogueId) is { } row ? prices.GetValueOrDefault(row.PurchasePrice, -1) : -1;
}

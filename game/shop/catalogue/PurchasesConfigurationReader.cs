using Gridora.Config;

namespace Gridora.Shop;

/// <summary>The catalogue of everything that can be bought. A repeated id is an error that ends the reading.</summary>
public sealed class PurchasesConfigurationReader : IConfigurationReader
{
    public static PurchasesConfigurationReader Get => ConfigurationManager.Handler<PurchasesConfigurationReader>();

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public OrderedDictionary<string, ProductData> PurchasesDict { get; } = [];

    public ProductData? GetProductData(string? catalogueId) => catalogueId is null ? null : PurchasesDict.GetValueOrDefault(catalogueId);

    /// <summary>The ids with that purchase type in sheet order; all ids for an empty one.</summary>
    public List<string> GetProductIdsList(string purchaseType = "") =>
        [.. PurchasesDict.Values.Where(row => purchaseType.Length == 0 || row.PurchaseType == purchaseType).Select(row => row.ID)];

    public void OnConfigFileParsed(IFileParser parser)
    {
        PurchasesDict.Clear();
        foreach (var product in parser.GetEntries("purchasesList").Select(row => new ProductData(row)))
            PurchasesDict.Add(product.ID, product);
        GR_InApps.Instance?.OnPurchasesConfigurationParsed();
    }
}

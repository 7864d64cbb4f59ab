using Gridora.Config;

namespace Gridora.Shop;

/// <summary>The contents of the catalogue's packs. A repeated id or product is an error that ends the reading.</summary>
public sealed class PurchasesExtraProductsConfigurationReader : IConfigurationReader
{
    public static PurchasesExtraProductsConfigurationReader Get => ConfigurationManager.Handler<PurchasesExtraProductsConfigurationReader>();

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public OrderedDictionary<string, ProductExtraData> ExtraProductsDict { get; } = [];

    public IReadOnlyList<string> ExtraProductsList => ExtraProductsDict.Keys;

    public bool ProductIsPackPurchase(string catalogueId) => ExtraProductsDict.ContainsKey(catalogueId);

    public ProductExtraData? GetExtraProductsForPurchase(string catalogueId) => ExtraProductsDict.GetValueOrDefault(catalogueId);

    /// <summary>The text id of a pack's name. Sheets published before packs had names lack it.</summary>
    public string GetNameId(string? catalogueId) =>
        GetExtraProductsForPurchase(catalogueId ?? "") is { NameId.Length: > 0 } pack ? pack.NameId : "store_item_pack";

    public void OnConfigFileParsed(IFileParser parser)
    {
        ExtraProductsDict.Clear();
        foreach (var row in parser.GetEntries("purchasesExtraProducts"))
        {
            var (id, count) = (row.GetString("id"), row.GetInt("numberOfProducts"));
            var goods = new OrderedDictionary<string, int>();
            for (var n = 1; n <= count; n++)
                goods.Add(row.GetString($"bundleProductID{n}"), row.GetInt($"bundleProductAmount{n}"));
            ExtraProductsDict.Add(id, new(id, count, goods, row.GetString("nameId")));
        }
    }
}

using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Shop;

/// <summary>An item of the catalogue.</summary>
[Data]
public sealed class ProductData(IEntryParser row)
{
    /// <summary>The catalogue id. It contains no ".".</summary>
    public string ID { get; } = row.GetString("id");

    /// <summary><see cref="GR_InApps.TYPE_INAPP"/> or <see cref="GR_InApps.SOFT_PURCHASE"/>.</summary>
    public string PurchaseType { get; } = row.GetString("purchaseType");

    /// <summary>The price in gold, or the price tier of a store item.</summary>
    public int PurchasePrice { get; } = row.GetInt("price");
    public string PurchaseCurrency { get; } = row.GetString("currency");

    /// <summary>The wallet product that the item grants.</summary>
    public string ProductId { get; } = row.GetString("productId");
    public int Amount { get; } = row.GetInt("amount");
    public string ProductType { get; } = row.GetString("productType");
    public int PreviousAmount { get; } = Optional(row, "previousAmount");
    public int PreviousPrice { get; } = Optional(row, "previousPrice");
    public int FreePercentage { get; } = Optional(row, "freePercentage");
    public string PurchaseImage { get; } = row.GetString("image");
    public string PromotionType { get; } = row.GetString("promotionType");
    public string ShopSection { get; } = row.GetString("shopSection");
    public string PurchaseUIParticles { get; } = row.GetString("particles");

    public bool IsSeasonPass => ProductType == "type_season_pass";

    static int Optional(IEntryParser row, string column) => row.GetString(column) == "none" ? 0 : row.GetInt(column);
}

/*
 * Turns catalogue rows into the price, discount, amount and description texts that promotion
 * visuals ask for. The lookups start from Row, and a transaction without a row yields an empty
 * text, except in GetAmount, which can still find the product among the extra products. In-app
 * purchases take their prices and descriptions from GR_InApps, while other purchases use the row's
 * own numbers.
 */
using System.Globalization;
using Gridora.Core;
using Gridora.Shop;

namespace Gridora.Promotions;

/// <summary>The texts of catalogue items. Each is empty where it does not apply.</summary>
public sealed class GR_ProductInfoDelegate : IProductInfoDelegate
{
    public string GetPrice(string transactionId) => Row(transactionId) switch
    {
        null => "",
        { PurchaseType: GR_InApps.TYPE_INAPP } => GR_InApps.Instance?.GetPriceString(transactionId) ?? "",
        var row => $"{row.PurchasePrice}",
    };

    /// <summary>
    /// The sale price is scaled back up: 75 at 25 percent gives 75 * 100 / (100 - 25) = 100. A
    /// discount of 100 percent has its own case, because the formula would divide by zero.
    /// </summary>
    public string GetUndiscountedPrice(string transactionId) => Row(transactionId) switch
    {
        null or { FreePercentage: <= 0 } => "",
        { PurchaseType: GR_InApps.TYPE_INAPP } row => GR_InApps.Instance?.GetPreviousPriceText(transactionId, row.FreePercentage) ?? "",
        { FreePercentage: 100 } => "0",
        var row => $"{row.PurchasePrice * 100L / (100 - row.FreePercentage)}",
    };

    public string GetDiscountPercentage(string transactionId) => Row(transactionId) is { FreePercentage: > 0 } row ? $"{row.FreePercentage}%" : "";

    /// <summary>
    /// The row's own product comes first. A different product is looked up among the purchase's
    /// extra products, and is empty if it isn't there.
    /// </summary>
    public string GetAmount(string productId, string transactionId)
    {
        if (Row(transactionId) is { } row && row.ProductId == productId)
            return Grouped(row.Amount);
        var pack = PurchasesExtraProductsConfigurationReader.Get.GetExtraProductsForPurchase(transactionId);
        return pack is not null && pack.ExtraProducts.TryGetValue(productId, out var amount) ? Grouped(amount) : "";
    }

    public string GetTransactionDescription(string transactionId) =>
        Row(transactionId) is { PurchaseType: GR_InApps.TYPE_INAPP } ? GR_InApps.Instance?.GetProductDescription(transactionId) ?? "" : "";

    /// <summary>Wallet products have no descriptions, so a visual that asks for one shows this name.</summary>
    public string GetProductDescription(string productId) => nameof(GetProductDescription);

    /// <summary>Always empty: a visual names its goods itself.</summary>
    public List<string> GetTransactionProductIds(string transactionId) => [];

    static string Grouped(long amount) => amount.FormatGroupSeparator(CultureInfo.CurrentCulture.NumberFormat.NumberGroupSeparator);

    static ProductData? Row(string transactionId) => PurchasesConfigurationReader.Get.GetProductData(transactionId);
}

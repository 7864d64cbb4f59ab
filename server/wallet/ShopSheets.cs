/*
 * Looks up shop settings with a fallback, and builds an Offer from the purchase sheets.
 */
namespace Gridora.Server;

/// <summary>Reads the shop's configuration sheets.</summary>
static class ShopSheets
{
    public static int ShopSetting(this Content content, string key, int fallback) => content.Settings("shopGeneralConfig").Int(key, fallback);

    /// <param name="purchaseType">"soft_purchase" (gold) or "inapp_purchase" (money).</param>
    public static Offer? Offer(this Content content, string id, string purchaseType)
    {
        if (content.Find("purchasesList", "id", id) is not { } row || row.Text("purchaseType") != purchaseType)
            return null;

        var goods = new List<(string Product, int Amount)>();
        // A pack's numbered columns replace the row's own product: with numberOfProducts 2, only
        // bundleProductID1 and bundleProductID2 are read.
        if (content.Find("purchasesExtraProducts", "id", id) is { } pack)
            for (var i = 1; i <= pack.Int("numberOfProducts"); i++)
                goods.Add((pack.Text($"bundleProductID{i}"), pack.Int($"bundleProductAmount{i}")));
        else
            goods.Add((row.Text("productId"), row.Int("amount")));
        // Blank or non-positive goods are dropped, so Goods can be empty, which GoldPurchases.Buy
        // refuses. A negative price becomes 0, as negating it there would pay out gold.
        return new Offer(Math.Max(0, row.Int("price")), [.. goods.Where(good => good is { Product: not "", Amount: > 0 })], row.Text("productType"));
    }
}

/*
 * Checks shop price texts, spending segments and the parsed purchase catalogue by comparing
 * results with fixed values. The text and segment tests call their helpers directly, while the
 * catalogue test parses inline JSON and feeds it to a fresh reader.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Shop;
using Gridora.Tests.Core;

namespace Gridora.Tests.Shop;

public class PricesTest : CoreTest
{
    [Theory]
    [InlineData(4.99, 50, "9.99")]
    [InlineData(59.99, 40, "99.99")]
    [InlineData(99.99, 50, "199.99")]
    [InlineData(120, 50, "240")]
    [InlineData(6020.5, 50, "12,000")]
    public void A_previous_price_looks_like_a_store_price(double price, int discount, string previous)
    {
        // The expected "12,000" needs a comma as group separator, so the culture is pinned before
        // formatting.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(previous, PriceTexts.GetPreviousPrice(price, discount));
    }

    [Theory]
    [InlineData("$1.99", "$", true)]
    [InlineData("1,99 €", " €", false)]
    [InlineData("\uFFE5120", " ¥", true)]
    [InlineData("", "", false)]
    public void The_currency_symbol_is_found_on_either_side(string price, string symbol, bool isFirst)
    {
        var shown = new InAppProduct("id", price, 0, "").DisplayPrice;
        Assert.Equal((symbol, isFirst), (PriceTexts.GetCurrencySymbol(shown), PriceTexts.CurrencySymbolComesBeforePrice(shown)));
    }

    [Theory]
    [InlineData("mp15", 15)]
    [InlineData("mp", 0)]
    [InlineData("xp15", 0)]
    public void The_spending_segment_is_the_number_after_mp(string group, int segment) => Assert.Equal(segment, GR_InApps.ParseDlp(group));

    [Fact]
    public void The_catalogue_keeps_the_rows_before_a_repeated_id()
    {
        var file = SpreadsheetFileParser.Read("""
            {"gameConfig": {"purchasesList": [
                {"id": "b", "purchaseType": "inapp_purchase", "freePercentage": "none", "previousAmount": 1200},
                {"id": "c", "purchaseType": "soft_purchase"}, {"id": "a", "purchaseType": "inapp_purchase"}, {"id": "b"}, {"id": "d"}]}}
            """, new())!;
        var catalogue = new PurchasesConfigurationReader();

        // The second "b" makes the parser throw midway. Rows read before it must stay usable,
        // which the next lines check.
        Assert.Throws<ArgumentException>(() => catalogue.OnConfigFileParsed(file));

        // "c" is absent because only in-app rows are listed, and the order follows the rows.
        Assert.Equal(["b", "a"], catalogue.GetProductIdsList(GR_InApps.TYPE_INAPP));
        // "none" reads as 0 percent, and 1200 shows that the first "b" row survived.
        Assert.Equal((0, 1200), (catalogue.GetProductData("b")!.FreePercentage, catalogue.GetProductData("b")!.PreviousAmount));
    }
}

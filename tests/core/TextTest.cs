/*
 * Checks the text helpers that turn numbers, names, product ids and log messages into what is
 * shown. Most cases are theories whose rows pin a threshold or a rounding rule, so a changed limit
 * shows up as one failing row. The grammar test also needs a manager: it makes a Texts first, then
 * switches its language between calls to the static helpers.
 */
using Gridora.Core;
using SkiaSharp;

namespace Gridora.Tests.Core;

public class TextTest : CoreTest
{
    sealed class Texts : BaseManager, ITexts
    {
        /// <summary>
        /// Left writable so that a test can change the language of a manager that is already
        /// registered.
        /// </summary>
        public string Language = "en";

        public string? GetCurrentLanguageId() => Language;

        public string GetLocalizedText(string id) => $"<{id}>";
    }

    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(10_000, "10,000")]
    [InlineData(-20_000, "-20000")]
    [InlineData(123_456_789, "123,456,789")]
    public void Amounts_have_separators_from_ten_thousand_up(long number, string text) =>
        Assert.Equal(text, GrammaticalUtils.ConvertToSeparatedString(number));

    /// <summary>
    /// The first argument sets, in thousands, where shortening starts: with 10, 9500 stays whole
    /// and 10,000 becomes 10K. Halves round away from zero, so 2.5 billion gives 3B. With decimals
    /// three significant digits remain, as in 12.3M, but an exact 15 million has none.
    /// </summary>
    [Theory]
    [InlineData(1, 999, "999", "999")]
    [InlineData(1, 1000, "1K", "1K")]
    [InlineData(1, 1500, "2K", "1.5K")]
    [InlineData(1, 10_001, "10K", "10.0K")]
    [InlineData(10, 9500, "9500", "9500")]
    [InlineData(10, 10_000, "10K", "10K")]
    [InlineData(0, 0, "0K", "0K")]
    [InlineData(0, 500, "1K", "0.5K")]
    [InlineData(1, 1_234_567, "1M", "1.23M")]
    [InlineData(1, 12_345_678, "12M", "12.3M")]
    [InlineData(1, 15_000_000, "15M", "15M")]
    [InlineData(1, 1_000_000_000, "1,000M", "1,000M")]
    [InlineData(1, 2_500_000_000, "3B", "2.5B")]
    public void Large_amounts_are_shortened(int thousands, long number, string text, string withDecimals)
    {
        Assert.Equal(text, GrammaticalUtils.ConvertToThousandsShortenFormula(number, thousands));
        Assert.Equal(withDecimals.ToLower(), GrammaticalUtils.ConvertToThousandsShortenFormula(number, thousands, true, true));
    }

    [Fact]
    public void Fractions_keep_their_significant_digits()
    {
        Assert.Equal("0.1", GrammaticalUtils.ConvertToSeparatedString(0.1f));
        Assert.Equal("1234.5", GrammaticalUtils.ConvertToThousandsShortenFormula(1234.5, 10));
        // Infinity must still end up in the largest unit instead of failing.
        Assert.EndsWith("B", GrammaticalUtils.ConvertToThousandsShortenFormula(double.PositiveInfinity));
        Assert.Equal("-1.234.567", (-1234567L).FormatGroupSeparator("."));
    }

    /// <summary>
    /// Only 1 to 3999 have numerals, as 944 = CM + XL + IV. Zero gives no text, and 4000 or a
    /// negative number stays in digits.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(4, "IV")]
    [InlineData(9, "IX")]
    [InlineData(944, "CMXLIV")]
    [InlineData(3888, "MMMDCCCLXXXVIII")]
    [InlineData(4000, "4000")]
    [InlineData(-1, "-1")]
    public void Roman_numerals(long number, string text) => Assert.Equal(text, GrammaticalUtils.ConvertToRomanFormula(number));

    [Fact]
    public void Ordinals_and_possessives_follow_the_language()
    {
        var texts = Make<Texts>();
        int[] places = [0, 1, 2, 3, 4, 11, 12, 13, 21, 22, 101, 111];
        Assert.Equal("0 1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 101st 111th", string.Join(' ', places.Select(GrammaticalUtils.AddOrdinalIndicator)));
        // The match on the final s is case-sensitive, so JAMES takes the full ending; empty and
        // null names pass through.
        string?[] names = ["James", "Tom", "JAMES", "", null];
        Assert.Equal(["James'", "Tom's", "JAMES's", "", null], names.Select(GrammaticalUtils.AddPossessiveForm));

        texts.Language = "it";
        Assert.Equal(("3°", "Tom"), (GrammaticalUtils.AddOrdinalIndicator(3), GrammaticalUtils.AddPossessiveForm("Tom")));
    }

    /// <summary>
    /// Case is ignored and the word may stand anywhere in the id. Gold is matched ahead of season,
    /// which decides season_gold.
    /// </summary>
    [Theory]
    [InlineData("com.game.gold_pack", Product.HardCurrency)]
    [InlineData("Energy_Refill", Product.Energy)]
    [InlineData("season_gold", Product.HardCurrency)]
    [InlineData("season", Product.SeasonTrackPoints)]
    [InlineData("level_up", Product.Level)]
    [InlineData("coins_1", Product.None)]
    [InlineData("", Product.None)]
    public void The_product_type_is_derived_from_the_id(string id, Product product) => Assert.Equal(product, id.ConvertToProduct());

    /// <summary>
    /// The name colour becomes FFEB04, since 0.922 * 255 rounds to 235, or EB. The 2 in the text
    /// colour is clamped to full intensity, hence FFFFFF.
    /// </summary>
    sealed class Audio() : ColoredLog("Audio", new SKColorF(1, 0.922f, 0.016f), new SKColorF(1, 2, 1));

    /// <summary>
    /// The channel name comes once, before the first line. A trailing line break yields one more,
    /// empty, coloured line.
    /// </summary>
    [Theory]
    [InlineData("a\r\nb", "<color=#FFFFFF>a</color>\n<color=#FFFFFF>b</color>\n")]
    [InlineData("", "<color=#FFFFFF></color>\n")]
    [InlineData("a\n", "<color=#FFFFFF>a</color>\n<color=#FFFFFF></color>\n")]
    public void A_log_channel_colours_every_line(string message, string lines) =>
        Assert.Equal("<b><color=#FFEB04>Audio: </color></b>" + lines, new Audio().BuildLogMessage(message));
}

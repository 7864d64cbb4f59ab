/*
 * Checks three text helpers of the promotions: time left, placeholder filling and bundle names
 * from paths.
 */
using Gridora.Promotions;

namespace Gridora.Tests.Promotions;

[Collection("host")]
public sealed class OfferTextsTest
{
    /// <summary>
    /// Zero units inside the text stay ("2h 0m 10s"), but trailing ones go: 7.00:20:00 with three
    /// units stops at hours and leaves "1w ".
    /// </summary>
    [Theory]
    [InlineData("9.05:00:00", 2, "1w 2d ")]
    [InlineData("7.00:20:00", 3, "1w ")]
    [InlineData("1.03:20:10", 5, "1d 3h 20m ")]
    [InlineData("02:00:10", 3, "2h 0m 10s")]
    [InlineData("00:00:45", 2, "45s")]
    public void Time_left_has_the_largest_units(string span, uint units, string expected)
    {
        using var host = new Gridora.Engine.HeadlessHost(54, 96);
        Assert.Equal(expected, new GR_TimerDelegate().GetTimeLeftString(TimeSpan.Parse(span), units));
    }

    /// <summary>
    /// The inserted "$1.99" itself contains "$1", which must not be filled again.
    /// </summary>
    [Theory]
    [InlineData("$ and $1", "$1.99 and b")]
    [InlineData("-$0, $2", "-$1.99, $1.992")]
    public void Placeholders_are_filled_once(string text, string expected) =>
        Assert.Equal(expected, new GR_LocalizationDelegate().ReplaceString(text, ["$1.99", "b"]));

    /// <summary>
    /// A name needs both a folder and an extension after it; otherwise the result is empty.
    /// </summary>
    [Theory]
    [InlineData("Offers/Summer/SummerPopup.asset", "SummerPopup")]
    [InlineData("SummerPopup.asset", "")]
    [InlineData("Offers.old/SummerPopup", "")]
    public void A_visual_bundle_is_named_after_its_file(string path, string expected) => Assert.Equal(expected, GR_DeliveryDelegate.ExtractVisualBundleName(path));
}

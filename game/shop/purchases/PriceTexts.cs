using Gridora.Core;

namespace Gridora.Shop;

/// <summary>Parses and formats the store's price texts.</summary>
public static class PriceTexts
{
    static readonly char[] digits = [.. "0123456789"];

    /// <summary>Replaces the fullwidth yen sign, which the game's fonts lack.</summary>
    public static string FixYen(string price) => price.Replace("\uFFE5", " \u00A5");

    public static bool CurrencySymbolComesBeforePrice(string price) => price.IndexOfAny(digits) > 0;

    /// <summary>The text before or after the number, including spaces.</summary>
    public static string GetCurrencySymbol(string price) =>
        CurrencySymbolComesBeforePrice(price) ? price[..price.IndexOfAny(digits)]
        : price.LastIndexOfAny(digits) is > 0 and var last ? price[(last + 1)..]
        : "";

    /// <summary>The price before a discount in percent, rounded so that it looks like a store price.</summary>
    public static string GetPreviousPrice(double price, int discount)
    {
        var full = price * 100 / (100f - discount);
        if (price.IsEven())
            return Math.Round(full).ToString("N0");
        var step = full switch { < 100 => 1, < 10000 => 10, _ => 100 };
        var rounded = Math.Round(full / step) * step;
        return full < 10000 ? (rounded - 0.01).ToString("N2") : rounded.ToString("N0");
    }
}

using System.Globalization;

namespace Gridora.Core;

public static class GR_StringExtensions
{
    /// <summary>The first word found in a product's id says what it is, so the order counts.</summary>
    static readonly (string Key, Product Product)[] products =
    [
        ("xp", Product.Experience),
        ("energy", Product.Energy),
        ("hard", Product.HardCurrency),
        ("gold", Product.HardCurrency),
        ("progression", Product.Progression),
        ("gift", Product.Gift),
        ("attack", Product.Attack),
        ("defence", Product.Defence),
        ("defense", Product.Defence),
        ("level", Product.Level),
        ("season", Product.SeasonTrackPoints),
        ("track", Product.SeasonTrackPoints),
    ];

    public static Product ConvertToProduct(this string? productId) =>
        string.IsNullOrEmpty(productId)
            ? Product.None
            : products.FirstOrDefault(p => productId.Contains(p.Key, StringComparison.OrdinalIgnoreCase)).Product;

    /// <summary>Whether this is the player's own id. Gives the player's own name in any case.</summary>
    public static bool IsEqualToPlayerId(this string? userId, out string? userDisplayName)
    {
        var player = ServiceImplementationHolder<IOwnPlayer>.Implementation;
        userDisplayName = player?.DisplayName;
        return !string.IsNullOrEmpty(userId) && player?.UserId == userId;
    }

    /// <summary>The whole number with a sign between groups of three digits.</summary>
    public static string FormatGroupSeparator(this long number, string separator = ",") =>
        number.ToString("N0", new NumberFormatInfo { NumberGroupSeparator = separator });

    /// <summary>Whether the number is a whole one. (It may well be odd.)</summary>
    public static bool IsEven(this double num) => double.IsInteger(num);
}

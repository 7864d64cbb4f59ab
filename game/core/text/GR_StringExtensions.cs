namespace Gridora.Core;

public static class GR_StringExtensions
{
    /// <summary>The first keyword found in a product id determines the product, so the order matters.</summary>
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

    /// <summary>Returns whether this is the local player's id. The out parameter is always the local player's name.</summary>
    public static bool IsEqualToPlayerId(this string? userId, out string? userDisplayName)
    {
        var player = ServiceImplementationHolder<IOwnPlayer>.Implementation;
        userDisplayName = player?.DisplayName;
        return !string.IsNullOrEmpty(userId) && player?.UserId == userId;
    }
}

namespace Gridora.Server;

/// <summary>Something to buy. The price is in gold; real-money prices are kept by the app store.</summary>
sealed record Offer(int Price, IReadOnlyList<(string Product, int Amount)> Goods, string ProductType)
{
    /// <summary>A season pass is sold without goods: its feature reacts to <see cref="StorePurchaseMade"/>.</summary>
    public bool GrantsAnything => Goods.Count > 0 || ProductType == SeasonTrack.GoldPassType;
}

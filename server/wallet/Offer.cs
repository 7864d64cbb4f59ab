namespace Gridora.Server;

/// <summary>Something to buy. The price is in gold; real-money prices are kept by the app store.</summary>
sealed record Offer(int Price, IReadOnlyList<(string Product, int Amount)> Goods);

namespace Gridora.Shop;

/// <summary>Shows store prices. Register it with <see cref="GR_InApps.AddListener"/>.</summary>
public interface GR_InAppsPricesRefreshListener
{
    /// <summary>Called whenever the store's products have been loaded.</summary>
    void RefreshPrices();
}

namespace Gridora.Shop;

/// <summary>The binding to a platform's store. All its reports arrive on the main thread.</summary>
public interface StoreImplementation
{
    /// <summary>Whether the store's own dialog is open, in which the player approves or cancels the purchase.</summary>
    bool IsAskingPlayer { get; }

    void SetProductsLoadingListener(LoadProductsListener listener);

    void SetPurchaseFlowDelegate(PurchaseFlowDelegate flow);

    void Init();

    /// <summary>Registers the products <paramref name="header"/> + id, and reports once to the loading listener.</summary>
    void LoadProducts(string header, IReadOnlyList<string> catalogueIds, IReadOnlyList<string> permanentIds);

    /// <summary>Reports the start at once, and later exactly one result.</summary>
    void PurchaseProduct(string header, string catalogueId, string payload);

    void ConsumeProduct(InAppPurchase purchase);

    void RequestRestoreAllPurchases();
}

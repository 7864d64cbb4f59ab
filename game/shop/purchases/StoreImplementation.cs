namespace Gridora.Shop;

/// <summary>The binding to a platform's store. All its reports arrive on the main thread.</summary>
public interface StoreImplementation
{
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

public interface LoadProductsListener
{
    void OnProductsLoaded(IReadOnlyList<InAppProduct> products);

    void OnProductsLoadingFailed();
}

public interface PurchaseFlowDelegate
{
    void Delegate_OnPurchaseBegan(string fullProductId);

    void Delegate_OnPurchaseResult(PurchaseStoreResult result);

    void Delegate_OnConsumeResult(PurchaseConsumeResult result);

    /// <summary>May be called at any time, for a purchase that the platform still holds unconsumed.</summary>
    void Delegate_OnPurchaseRestored(PurchaseStoreResult result);

    void Delegate_OnNativeRestoreResult(bool success);
}

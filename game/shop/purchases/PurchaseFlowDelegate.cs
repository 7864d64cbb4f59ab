namespace Gridora.Shop;

public interface PurchaseFlowDelegate
{
    void Delegate_OnPurchaseBegan(string fullProductId);

    void Delegate_OnPurchaseResult(PurchaseStoreResult result);

    void Delegate_OnConsumeResult(PurchaseConsumeResult result);

    /// <summary>May be called at any time, for a purchase that the platform still holds unconsumed.</summary>
    void Delegate_OnPurchaseRestored(PurchaseStoreResult result);

    void Delegate_OnNativeRestoreResult(bool success);
}

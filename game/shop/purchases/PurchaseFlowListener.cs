namespace Gridora.Shop;

/// <summary>Receives the progress of a purchase flow.</summary>
public interface PurchaseFlowListener
{
    void OnPurchaseBegan(InAppPurchase purchase);

    /// <summary>Called a second time if a purchase completes after its timeout.</summary>
    void OnPurchaseResult(InAppPurchase purchase);

    void TrackPurchase(InAppPurchase purchase);

    void OnNativeRestoreResult(bool success);
}

namespace Gridora.Platform;

/// <summary>The callbacks of the <see cref="BillingService"/>. They arrive in order, on a background thread.</summary>
public interface IProviderDelegate
{
    /// <summary>The ids are joined by <see cref="BillingService.FLAT_LIST_SEPARATOR"/>.</summary>
    void RegisterProductsComplete(string? productIds);

    void RegisterProductsFailed(string? productIds);

    /// <summary>Called for a pending payment too, and again when that payment has gone through.</summary>
    void PurchaseComplete(Transaction transaction);

    void PurchaseCancelled(string productId);

    void PurchaseFailed(string productId, int code, string message);

    void PurchaseRestored(Transaction transaction);

    void FinishPurchaseComplete(string productId);

    void FinishPurchaseFailed(string productId, string error);

    void RestorePurchasesComplete();

    void RestorePurchasesFailed(string error);
}

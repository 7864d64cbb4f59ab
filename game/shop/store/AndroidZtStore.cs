/*
 * Translates between the shop's store interface and the billing service. Requests go out through
 * the billing field, which Init must fill before any of them is made, and the two listeners must
 * be set before answers arrive. Answers come back through the IProviderDelegate methods, which
 * queue their work with OnMainThread. The outcomes of purchases meet in Finish, which compares
 * them with purchasedProductId to tell the purchase the player just started from one that the
 * service reports by itself.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;
using StoreResult = Gridora.Shop.PurchaseStoreResult.StoreResult;

namespace Gridora.Shop;

/// <summary>Connects the purchase flow to the billing service, and moves the service's callbacks to the main thread.</summary>
public sealed class AndroidZtStore : Component, StoreImplementation, IProviderDelegate
{
    /// <summary>The payload of a purchase that the store reports by itself. It must be valid Base64.</summary>
    const string Payload = "purchasedPayload";

    BillingService billing = null!;
    LoadProductsListener loadProductsListener = null!;
    PurchaseFlowDelegate purchaseFlowDelegate = null!;
    /// <summary>
    /// Full ids, header included, because Describe looks up the ids that the service returns.
    /// </summary>
    string[] permanentProductIds = [];

    /// <summary>The product whose purchase was started last; empty once it has a result.</summary>
    string purchasedProductId = "";

    public bool IsAskingPlayer => billing.IsAskingPlayer;

    public void SetProductsLoadingListener(LoadProductsListener listener) => loadProductsListener = listener;

    public void SetPurchaseFlowDelegate(PurchaseFlowDelegate flow) => purchaseFlowDelegate = flow;

    public void Init() => (billing = Node.GetOrAdd<BillingService>()).RegisterProvider(this);

    /// <summary>
    /// An id in both lists counts as permanent. With header "app.", catalogue ids x and y and
    /// permanent id y, the service gets "app.y" in the first list and "app.x" in the second.
    /// </summary>
    public void LoadProducts(string header, IReadOnlyList<string> catalogueIds, IReadOnlyList<string> permanentIds)
    {
        permanentProductIds = [.. permanentIds.Select(id => header + id)];
        billing.RegisterProducts(permanentProductIds, [.. catalogueIds.Except(permanentIds).Select(id => header + id)], []);
    }

    /// <summary>Whether an earlier purchase of the product can still complete.</summary>
    public bool HoldsPurchase(string fullProductId) => billing.HoldsPurchase(fullProductId);

    public void PurchaseProduct(string header, string catalogueId, string payload)
    {
        // Stored before the service is called, so that Finish can recognise the result however
        // soon it arrives.
        purchasedProductId = header + catalogueId;
        // Announced first, so that the flow knows of the purchase before any result of it can come
        // in.
        purchaseFlowDelegate.Delegate_OnPurchaseBegan(purchasedProductId);
        billing.PerformPurchase(purchasedProductId, accountId: "");
    }

    /// <summary>
    /// The service finds the purchase by its token, under the same key that Finish uses to store
    /// it.
    /// </summary>
    public void ConsumeProduct(InAppPurchase purchase) => billing.FinishTransaction(purchase.extraParameters.Text(PurchaseKeys.Token));

    public void RequestRestoreAllPurchases() => billing.RestorePurchases();

    void IProviderDelegate.RegisterProductsComplete(string? productIds)
    {
        // Splitting an empty string would give one empty id, so a missing list becomes an empty
        // array instead.
        string[] ids = string.IsNullOrEmpty(productIds) ? [] : productIds.Split(BillingService.FLAT_LIST_SEPARATOR);
        OnMainThread(() =>
        {
            loadProductsListener.OnProductsLoaded([.. ids.Select(Describe)]);
            // The listener gets the products first, so they are known by the time the service is
            // told to update.
            billing.ForceUpdate();
        });
    }

    void IProviderDelegate.RegisterProductsFailed(string? productIds) => OnMainThread(() => loadProductsListener.OnProductsLoadingFailed());

    void IProviderDelegate.PurchaseComplete(Transaction transaction) =>
        OnMainThread(() => Finish(transaction.IsPendingPayment ? StoreResult.Pending : StoreResult.Success, transaction.ProductId, transaction));

    void IProviderDelegate.PurchaseCancelled(string productId) => OnMainThread(() => Finish(StoreResult.Aborted, productId));

    void IProviderDelegate.PurchaseFailed(string productId, int code, string message) => OnMainThread(() => Finish(StoreResult.Failed, productId));

    void IProviderDelegate.PurchaseRestored(Transaction transaction) =>
        OnMainThread(() => Finish(StoreResult.Restored, transaction.ProductId, transaction));

    void IProviderDelegate.FinishPurchaseComplete(string productId) =>
        OnMainThread(() => purchaseFlowDelegate.Delegate_OnConsumeResult(new(productId, true)));

    void IProviderDelegate.FinishPurchaseFailed(string productId, string error) =>
        OnMainThread(() => purchaseFlowDelegate.Delegate_OnConsumeResult(new(productId, false)));

    void IProviderDelegate.RestorePurchasesComplete() => OnMainThread(() => purchaseFlowDelegate.Delegate_OnNativeRestoreResult(true));

    void IProviderDelegate.RestorePurchasesFailed(string error) => OnMainThread(() => purchaseFlowDelegate.Delegate_OnNativeRestoreResult(false));

    /// <summary>
    /// The check runs when the action is executed, not when it is queued, because the component can
    /// be destroyed in between. The callback is then dropped.
    /// </summary>
    void OnMainThread(Action action) => MainThreadDispatcher.Invoke(() =>
    {
        if (this.Alive())
            action();
    });

    /// <summary>
    /// A product counts as consumable unless the last LoadProducts call named it as permanent.
    /// </summary>
    InAppProduct Describe(string id) =>
        new(id, billing.GetPriceString(id), billing.GetPrice(id), billing.GetCurrencyCode(id), IsConsumable: !permanentProductIds.Contains(id));

    /// <summary>
    /// Cancelled and failed purchases pass no transaction, so their results carry no receipt,
    /// signature or token.
    /// </summary>
    void Finish(StoreResult outcome, string productId, Transaction? transaction = null)
    {
        // If "app.x" was started and a success for "app.y" arrives, it is treated as a restored
        // purchase, and "app.x" keeps waiting for its own result. The same happens to a success
        // that follows a pending payment, since the pending result has already emptied the id.
        if (outcome == StoreResult.Success && productId != purchasedProductId)
            outcome = StoreResult.Restored;
        var result = new PurchaseStoreResult(productId, Payload, outcome);
        if (transaction is not null)
        {
            result.ExtraParams.AddParameter(PurchaseKeys.Receipt, transaction.ReceiptData);
            result.ExtraParams.AddParameter(PurchaseKeys.Signature, transaction.Signature);
            result.ExtraParams.AddParameter(PurchaseKeys.Token, transaction.Token);
        }

        // Returns before the id is cleared, because a restored purchase says nothing about the one
        // that may still be open in the store's dialog.
        if (outcome == StoreResult.Restored)
        {
            purchaseFlowDelegate.Delegate_OnPurchaseRestored(result);
            return;
        }

        purchasedProductId = "";
        purchaseFlowDelegate.Delegate_OnPurchaseResult(result);
    }
}

/*
 * Drives a purchase through callbacks from the store and the validator. PurchaseProduct records it
 * as pending and calls the store. A paid result goes to OnSuccessfulPurchase, from where the
 * subclass validates, consumes and finally calls EndFlow; another result ends the flow in
 * OnStoreResult. Between callbacks the state lives in pendingPurchases, while
 * processedFullProductId names the purchase being waited for. SetStore, SetListener and
 * SetValidator must run before the first request.
 */
using Gridora.Core;
using Gridora.Engine;
using StoreResult = Gridora.Shop.PurchaseStoreResult.StoreResult;

namespace Gridora.Shop;

/// <summary>Takes one purchase at a time through payment, validation and consumption. Subclasses order the last two.</summary>
public abstract class AbstractPurchaseFlow : Component, PurchaseFlowDelegate, ValidatorListener, TimeOutListener
{
    protected readonly PendingPurchases pendingPurchases = new();
    protected StoreImplementation store = null!;
    protected PurchaseFlowListener listener = null!;

    readonly TimeOut timeOut = new("purchase_flow");
    ValidatorImplementation validator = null!;
    /// <summary>
    /// Header and catalogue id joined, such as "shop." + "gold" = "shop.gold". It is empty when no
    /// purchase is being waited for, and a restore leaves it empty.
    /// </summary>
    string processedFullProductId = "";

    public bool PurchaseIsInProgress => processedFullProductId.Length > 0;

    public void SetStore(StoreImplementation implementation) => (store = implementation).SetPurchaseFlowDelegate(this);

    public void SetListener(PurchaseFlowListener flowListener) => listener = flowListener;

    public void SetValidator(ValidatorImplementation implementation) => (validator = implementation).SetValidatorListener(this);

    /// <summary>Does nothing while another purchase is in progress.</summary>
    public void PurchaseProduct(string header, string catalogueId, string payload)
    {
        if (PurchaseIsInProgress)
            return;
        processedFullProductId = header + catalogueId;
        timeOut.StartTimeOut();
        // The entry must exist before the store can answer, because updates for an unknown id are
        // lost. An entry still pending from an earlier timeout is kept.
        pendingPurchases.AddIfMissing(processedFullProductId, payload);
        store.PurchaseProduct(header, catalogueId, payload);
    }

    public void RequestRestoreAllPurchases()
    {
        if (PurchaseIsInProgress)
            return;
        timeOut.StartTimeOut();
        // No product is known yet, so the listener gets a placeholder with an empty id.
        listener.OnPurchaseBegan(InAppPurchase.VoidObject);
        store.RequestRestoreAllPurchases();
    }

    public void Delegate_OnPurchaseBegan(string fullProductId) => listener.OnPurchaseBegan(pendingPurchases.Get(fullProductId));

    public void Delegate_OnPurchaseResult(PurchaseStoreResult result) => OnStoreResult(result, StoreResult.Success);

    public void Delegate_OnPurchaseRestored(PurchaseStoreResult result)
    {
        // The table lives only in memory, so a purchase restored from an earlier run has no entry
        // until this adds one.
        pendingPurchases.AddIfMissing(result.FullProductId, result.Payload);
        OnStoreResult(result, StoreResult.Restored);
    }

    public void Delegate_OnConsumeResult(PurchaseConsumeResult result)
    {
        pendingPurchases.UpdateConsumeResult(result.FullProductId, result.Success);
        OnConsumeResult(pendingPurchases.Get(result.FullProductId));
    }

    public void Delegate_OnNativeRestoreResult(bool success)
    {
        timeOut.StopTimeOut();
        listener.OnNativeRestoreResult(success);
    }

    public void Listener_OnValidationResult(PurchaseValidationResult result)
    {
        // Both updates come before the subclass is called, because it may act on the purchase at
        // once, as MultiplayerFlow does by consuming it.
        pendingPurchases.UpdateValidationResult(result.FullProductId, result.Success);
        pendingPurchases.UpdateExtraParameters(result.FullProductId, result.ExtraParams);
        OnValidationResult(pendingPurchases.Get(result.FullProductId));
    }

    /// <summary>The purchase stays pending, so that a late answer still completes it.</summary>
    public void OnTimeOut(string timeoutId)
    {
        var id = processedFullProductId;
        // Cleared before the listener is told, so PurchaseIsInProgress is already false inside its
        // callback.
        processedFullProductId = "";
        pendingPurchases.UpdateTimedOutPurchase(id);
        listener.OnPurchaseResult(pendingPurchases.Get(id));
    }

    protected abstract void OnSuccessfulPurchase(InAppPurchase purchase);

    protected abstract void OnConsumeResult(InAppPurchase purchase);

    protected abstract void OnValidationResult(InAppPurchase purchase);

    protected override void OnCreated()
    {
        timeOut.SetComponent(this);
        timeOut.SetTimeOutListener(this);
    }

    /// <summary>
    /// Restarts the timeout at each update while the store is asking, so the time effectively
    /// counts from the player's answer.
    /// </summary>
    protected override void OnUpdate()
    {
        // The player may take any time to decide.
        if (PurchaseIsInProgress && store.IsAskingPlayer)
            timeOut.StartTimeOut();
    }

    /// <summary>
    /// The validator works on a copy of the parameters. What it adds comes back in ExtraParams and
    /// is merged by Listener_OnValidationResult.
    /// </summary>
    protected void Validate(InAppPurchase purchase) =>
        validator.ValidatePurchase(purchase.fullProductId, purchase.payload, purchase.extraParameters.GetParametersClone());

    /// <summary>
    /// Allows the next purchase to start. It leaves the pending entry alone, so the caller must
    /// remove that itself.
    /// </summary>
    protected void EndFlow()
    {
        processedFullProductId = "";
        timeOut.StopTimeOut();
    }

    /// <summary>
    /// Handles both kinds of store answer; paid is the result that counts as payment, Success for a
    /// purchase and Restored for a restore. Each StoreResult name that arrives needs a twin in
    /// InAppPurchase.Result, or Enum.Parse throws.
    /// </summary>
    void OnStoreResult(PurchaseStoreResult result, StoreResult paid)
    {
        var id = result.FullProductId;
        pendingPurchases.UpdateExtraParameters(id, result.ExtraParams);
        // The two enums share names, not numbers.
        pendingPurchases.UpdatePurchaseResult(id, Enum.Parse<InAppPurchase.Result>(result.Result.ToString()));
        var purchase = pendingPurchases.Get(id);
        if (result.Result == paid)
        {
            OnSuccessfulPurchase(purchase);
            return;
        }

        EndFlow();
        listener.OnPurchaseResult(purchase);
        pendingPurchases.Remove(id);
    }
}

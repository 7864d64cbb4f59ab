namespace Gridora.Shop;

/// <summary>Consumes and reports a purchase first, and validates it afterwards only for tracking.</summary>
public sealed class SinglePlayerFlow : AbstractPurchaseFlow
{
    protected override void OnSuccessfulPurchase(InAppPurchase purchase) => store.ConsumeProduct(purchase);

    protected override void OnConsumeResult(InAppPurchase purchase)
    {
        listener.OnPurchaseResult(purchase);
        EndFlow();
        Validate(purchase);
    }

    protected override void OnValidationResult(InAppPurchase purchase)
    {
        listener.TrackPurchase(purchase);
        pendingPurchases.Remove(purchase.fullProductId);
    }
}

namespace Gridora.Shop;

/// <summary>Validates first and then consumes, so that the store keeps a purchase until the server has seen it.</summary>
public sealed class MultiplayerFlow : AbstractPurchaseFlow
{
    protected override void OnSuccessfulPurchase(InAppPurchase purchase) => Validate(purchase);

    /// <summary>A refused purchase is consumed too, or the store would report it again forever.</summary>
    protected override void OnValidationResult(InAppPurchase purchase) => store.ConsumeProduct(purchase);

    protected override void OnConsumeResult(InAppPurchase purchase)
    {
        listener.OnPurchaseResult(purchase);
        EndFlow();
        listener.TrackPurchase(purchase);
        pendingPurchases.Remove(purchase.fullProductId);
    }
}

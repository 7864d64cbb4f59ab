namespace Gridora.Shop;

/// <summary>Validates first and then consumes, so that the store keeps a purchase until the server has seen it.</summary>
public sealed class MultiplayerFlow : AbstractPurchaseFlow
{
    protected override void OnSuccessfulPurchase(InAppPurchase purchase) => Validate(purchase);

    /// <summary>A refused purchase is consumed too, or the store would report it again forever.</summary>
    protected override void OnValidationResult(InAppPurchase purchase) => store.ConsumeProduct(purchase);

    protected override void OnConsumeResult(InAppPurchase purchase)
    {
        // It was paid after all. The player has stopped waiting for it, so its goods arrive like those of a purchase that the store restores.
        if (purchase.result == InAppPurchase.Result.TimedOut)
            purchase.result = purchase.validationIsSuccessful ? InAppPurchase.Result.Restored : InAppPurchase.Result.Success;
        listener.OnPurchaseResult(purchase);
        EndFlow();
        listener.TrackPurchase(purchase);
        pendingPurchases.Remove(purchase.fullProductId);
    }
}

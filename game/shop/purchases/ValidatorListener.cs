/*
 * Receives the verdict that a ValidatorImplementation reaches after ValidatePurchase, if one
 * comes.
 */
namespace Gridora.Shop;

public interface ValidatorListener
{
    void Listener_OnValidationResult(PurchaseValidationResult result);
}

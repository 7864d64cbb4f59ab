namespace Gridora.Analytics;

/// <summary>Receives the verdict of a <see cref="PurchaseVerification"/>, with the store's product id.</summary>
public interface PurchaseVerificationDelegate
{
    void OnVerificationStatePassed(string productId);

    /// <summary>Also called when no verdict arrives in time.</summary>
    void OnVerificationStateFailed(string productId);

    void OnVerificationStateUnknown(string productId);

    void OnVerificationStateNotVerified(string productId);
}

using Gridora.Core;

namespace Gridora.Shop;

/// <summary>Checks whether a store purchase is genuine.</summary>
public interface ValidatorImplementation
{
    void SetValidatorListener(ValidatorListener listener);

    /// <summary>Answers later on the main thread, or never.</summary>
    void ValidatePurchase(string fullProductId, string payload, GenericParameters parameters);
}

using Gridora.Core;

namespace Gridora.Shop;

/// <summary>The validator's verdict on a purchase.</summary>
public sealed record PurchaseValidationResult(string FullProductId, bool Success)
{
    public GenericParameters ExtraParams { get; } = new();
}

namespace Gridora.Promotions;

/// <summary>Which method of <see cref="IProductInfoDelegate"/> a product text shows.</summary>
public enum ProductInfoOperation
{
    None = -1,
    GetPrice,
    GetTransactionDescription,
    GetProductDescription,
    GetAmount,
    GetUndiscountedPrice,
    GetDiscountPercentage,
}

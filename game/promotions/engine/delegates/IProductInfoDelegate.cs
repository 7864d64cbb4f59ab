namespace Gridora.Promotions;

/// <summary>The texts of shop products. A transaction id is the id of a catalogue row.</summary>
public interface IProductInfoDelegate
{
    string GetPrice(string transactionId);

    string GetTransactionDescription(string transactionId);

    string GetProductDescription(string productId);

    string GetAmount(string productId, string transactionId);

    string GetUndiscountedPrice(string transactionId);

    string GetDiscountPercentage(string transactionId);
}

/*
 * Answers each query with a fixed text in brackets, whatever the ids. The texts differ, so a label
 * on screen shows which query produced it.
 */
namespace Gridora.Promotions;

/// <summary>Returns placeholders.</summary>
public sealed class DefaultProductInfoDelegate : IProductInfoDelegate
{
    public string GetPrice(string transactionId) => "[Price]";

    public string GetTransactionDescription(string transactionId) => "[TransactionDesc]";

    public string GetProductDescription(string productId) => "[ProductDesc]";

    public string GetAmount(string productId, string transactionId) => "[Amount]";

    public string GetUndiscountedPrice(string transactionId) => "[UndiscountedPrice]";

    public string GetDiscountPercentage(string transactionId) => "[DiscountPercentage]";
}

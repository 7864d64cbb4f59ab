using Gridora.Core;

namespace Gridora.Shop;

/// <summary>The keys of a purchase's extra parameters.</summary>
public static class PurchaseKeys
{
    public const string Receipt = "googlePurchaseData";
    public const string Signature = "googlePurchaseSignature";
    public const string Token = "googlePurchaseToken";

    /// <summary>The granted <c>WalletUpdates</c>; missing if the server refused the purchase.</summary>
    public const string ProductUpdates = "validation_product_updates";
    public const string TransactionId = "validation_server_transactionId";
    public const string IsTrackable = "validation_is_trackable_purchase";

    internal static string Text(this GenericParameters parameters, string key) => parameters.TryGetParamterValue(key) as string ?? "";
}

namespace Gridora.Platform;

/// <summary>A purchase that the store holds until the game consumes it with its token.</summary>
public sealed record Transaction(string Token, string ProductId)
{
    /// <summary>Empty while the payment is pending.</summary>
    public string ReceiptData { get; init; } = "";
    public string Signature { get; init; } = "";
    public string OrderId { get; init; } = "";

    /// <summary>The player who ordered it. Missing in purchases that were saved before it was recorded; those go to whoever signs in.</summary>
    public string? BuyerId { get; init; }

    /// <summary>When the payment goes or went through, in Unix seconds.</summary>
    public double PurchaseDate { get; init; }

    /// <summary>0, because the store sells no subscriptions.</summary>
    public double SubscriptionExpirationDate { get; init; }
    public bool IsRestore { get; init; }

    public bool IsPendingPayment => ReceiptData.Length == 0;
}

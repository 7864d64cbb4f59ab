namespace Gridora.Server;

/// <summary>Offers and rules on the client can be limited to players who have, or have not, paid for something.</summary>
[StoredAs("Payer")]
sealed class PayerState : PlayerState
{
    public bool HasPaid { get; set; }
}

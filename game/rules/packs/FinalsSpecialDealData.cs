namespace Gridora.Rules;

/// <summary>The saved deal for one final.</summary>
public sealed class FinalsSpecialDealData
{
    public string MatchId { get; init; } = "";

    /// <summary>When the deal was set up, in Unix seconds, UTC.</summary>
    public double Timestamp { get; init; }

    public bool OfferActivated { get; set; }

    public bool OfferPurchased { get; set; }
}

namespace Gridora.SeasonPass;

/// <summary>What the player can do with a season prize.</summary>
public enum ItemDataStatus
{
    /// <summary>A gold prize, and the player has no gold pass.</summary>
    LOCKED,
    CLAIMED,
    CLAIMABLE,

    /// <summary>Its rank is not passed yet.</summary>
    UNCLAIMABLE,
}

namespace Gridora.Teams;

/// <summary>How often one trophy was won. <see cref="Name"/> is the trophy id.</summary>
public record struct TrophiesInfo(string Name, int Quantity)
{
    /// <summary>Set for a trophy that a reward has just added.</summary>
    public bool needToBeAnimated;

    public readonly bool IsUnlocked => Quantity != 0;
}

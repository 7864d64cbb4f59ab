using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>A row in the list of divisions.</summary>
public sealed class DivisionData(DivisionConfigData division, bool isCurrent) : ListItemData
{
    public DivisionConfigData Division => division;

    /// <summary>Whether the player's team plays in this division.</summary>
    public bool IsCurrentDivision => isCurrent;
}

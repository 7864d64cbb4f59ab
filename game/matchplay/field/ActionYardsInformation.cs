using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>The yards left to the goal: <paramref name="MinYards"/> at a tie, <paramref name="MaxYards"/> with all the points.</summary>
[Data]
public sealed record ActionYardsInformation(int MinYards, int MaxYards)
{
    public int GetYardsDifference() => MinYards - MaxYards;
}

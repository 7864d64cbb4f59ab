using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>An entry in the division ranking.</summary>
public sealed class CompetitionDivisionData(Rank rank) : CompetitionRankData(rank)
{
    public uint Position { get; } = rank.Rank_;
}

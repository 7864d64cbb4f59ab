using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>The champion of a season. The protocol sends the season in the rank field.</summary>
public sealed class CompetitionReigningData(Rank rank) : CompetitionRankData(rank)
{
    public uint Season { get; } = rank.Rank_;
}

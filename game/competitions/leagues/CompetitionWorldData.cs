using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>An entry in the world ranking.</summary>
public sealed class CompetitionWorldData(Rank rank) : CompetitionRankData(rank)
{
    public uint Position { get; } = rank.Rank_;

    public string Division { get; } = rank.Team?.Division ?? "";
}

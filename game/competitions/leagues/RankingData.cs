using Gridora.Ui;
using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>A team's entry in a ranking. The names are empty if the rank has no team.</summary>
public abstract class CompetitionRankData(Rank rank) : ListItemData
{
    public string TeamId { get; } = rank.Team?.Id ?? "";

    public string TeamName { get; } = rank.Team?.Name ?? "";

    public string Country { get; } = rank.Team?.Country ?? "";

    public uint MatchesWon { get; } = rank.MatchesWon;

    public uint PointsScored { get; } = rank.PointsScored;

    public uint YardScored { get; } = rank.YardScored;
}

/// <summary>An entry in the division ranking.</summary>
public sealed class CompetitionDivisionData(Rank rank) : CompetitionRankData(rank)
{
    public uint Position { get; } = rank.Rank_;
}

/// <summary>An entry in the world ranking.</summary>
public sealed class CompetitionWorldData(Rank rank) : CompetitionRankData(rank)
{
    public uint Position { get; } = rank.Rank_;

    public string Division { get; } = rank.Team?.Division ?? "";
}

/// <summary>The champion of a season. The protocol sends the season in the rank field.</summary>
public sealed class CompetitionReigningData(Rank rank) : CompetitionRankData(rank)
{
    public uint Season { get; } = rank.Rank_;
}

public enum ChampionsSeparatorType
{
    Reigning,
    Previous,
}

/// <summary>The list separator between the reigning champion and the previous ones.</summary>
public sealed class CompetitionReigningSeparatorData(ChampionsSeparatorType type) : ListItemData
{
    public ChampionsSeparatorType Type => type;
}

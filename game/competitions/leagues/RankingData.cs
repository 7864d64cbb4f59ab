using Gridora.Ui;
using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>A team in a ranking, with what it is ranked by. A rank without its team leaves the names empty.</summary>
public abstract class CompetitionRankData(Rank rank) : ListItemData
{
    public string TeamId { get; } = rank.Team?.Id ?? "";

    public string TeamName { get; } = rank.Team?.Name ?? "";

    public string Country { get; } = rank.Team?.Country ?? "";

    public uint MatchesWon { get; } = rank.MatchesWon;

    public uint PointsScored { get; } = rank.PointsScored;

    public uint YardScored { get; } = rank.YardScored;
}

/// <summary>In the ranking of its division.</summary>
public sealed class CompetitionDivisionData(Rank rank) : CompetitionRankData(rank)
{
    public uint Position { get; } = rank.Rank_;
}

/// <summary>In the ranking of the whole world.</summary>
public sealed class CompetitionWorldData(Rank rank) : CompetitionRankData(rank)
{
    public uint Position { get; } = rank.Rank_;

    public string Division { get; } = rank.Team?.Division ?? "";
}

/// <summary>The champion of a season, which comes in the place of the rank.</summary>
public sealed class CompetitionReigningData(Rank rank) : CompetitionRankData(rank)
{
    public uint Season { get; } = rank.Rank_;
}

public enum ChampionsSeparatorType
{
    Reigning,
    Previous,
}

/// <summary>Stands between the champion of the last season and those before.</summary>
public sealed class CompetitionReigningSeparatorData(ChampionsSeparatorType type) : ListItemData
{
    public ChampionsSeparatorType Type => type;
}

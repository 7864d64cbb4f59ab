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

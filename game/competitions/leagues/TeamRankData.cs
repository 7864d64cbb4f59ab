/*
 * Copies one protocol rank into a read-only standings row and derives the totals, win ratio and
 * display texts from it. A changed rank therefore needs a new row, which LeaguesManager puts in
 * place of the one with the same TeamId.
 */
using System.Globalization;
using Gridora.Ui;
using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>A row of a league's standings.</summary>
public sealed class TeamRankData(Rank rank) : ListItemData
{
    /// <summary>
    /// Empty when the rank has no team; MainLeagueData skips such rows when it looks for the
    /// player's.
    /// </summary>
    public string TeamId { get; } = rank.Team?.Id ?? "";

    public string TeamName { get; } = rank.Team?.Name ?? "";

    public string Country { get; } = rank.Team?.Country ?? "";

    public uint Rank { get; } = rank.Rank_;

    public uint MatchesWon { get; } = rank.MatchesWon;

    public uint MatchesLost { get; } = rank.MatchesLost;

    public uint MatchesTie { get; } = rank.MatchesTie;

    public uint PointsScored { get; } = rank.PointsScored;

    public uint PointsTaken { get; } = rank.PointsTaken;

    public uint WinStreak { get; } = rank.WinStreak;

    public uint TotalMatches => MatchesWon + MatchesLost + MatchesTie;

    /// <summary>In thousandths, truncated; a tie counts as half a win.</summary>
    public uint WinPercentage => TotalMatches == 0 ? 0 : (MatchesWon * 2 + MatchesTie) * 500 / TotalMatches;

    /// <summary>
    /// With 2 wins and 1 loss, 4 * 500 / 3 gives 666, so this is 0.666.
    /// </summary>
    public float WinPercentageFloat => WinPercentage / 1000f;

    /// <summary>In football notation: ".666", or "1.000" for a team that has won every match.</summary>
    public string WinPercentageString
    {
        get
        {
            var text = WinPercentageFloat.ToString("0.000", CultureInfo.InvariantCulture);
            // Below 1000 the leading zero is cut, so "0.500" becomes ".500"; without matches the
            // text is ".000".
            return WinPercentage < 1000 ? text[1..] : text;
        }
    }

    public string Results => $"{MatchesWon}-{MatchesLost}-{MatchesTie}";

    public string PointsDetail => $"{PointsScored}-{PointsTaken}";
}

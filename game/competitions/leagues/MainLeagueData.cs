using Gridora.Player;
using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>The main league, which has a standings table and includes every team.</summary>
public sealed class MainLeagueData(League league) : LeagueData(league)
{
    readonly uint currentRank = Math.Max(1, league.LeagueInfo?.CurrentRanking ?? 0);

    /// <summary>
    /// The rank of the player's team: from the standings, which server events keep current, or else the rank that came with the
    /// league.
    /// </summary>
    public uint CurrentRanking => Ranks.Find(rank => rank.TeamId.Length > 0 && rank.TeamId == PlayerData.UserInfo.TeamId)?.Rank ?? currentRank;
}

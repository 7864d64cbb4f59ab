/*
 * Holds one player's totals, which start at zero, are copied from another instance or are
 * converted from a server record.
 */
using Gridora.Core;

namespace Gridora.Player;

/// <summary>A player's career statistics.</summary>
public sealed class PlayerStatsData : BaseData
{
    public PlayerStatsData() { }

    public PlayerStatsData(PlayerStatsData other) => (Id, Points, Yards, Touchdowns, GamesWon, GamesLost, TrophiesWon) =
        (other.Id, other.Points, other.Yards, other.Touchdowns, other.GamesWon, other.GamesLost, other.TrophiesWon);

    public PlayerStatsData(Varnu.Teams.Player player)
    {
        Id = player.Id;
        // Without statistics the record still has its ID, and the totals stay 0.
        if (player.Stats is not { } stats)
            return;
        Points = (uint)stats.Points;
        Yards = (uint)stats.Yards;
        Touchdowns = (uint)stats.Touchdowns;
        GamesWon = (uint)stats.GamesWon;
        GamesLost = (uint)stats.GamesLost;
        TrophiesWon = (uint)stats.TrophiesWon;
    }

    public string Id { get; } = "";

    public uint Points { get; }

    /// <summary>
    /// Can change after construction, unlike the other totals. A copy has its own value, so
    /// changing it leaves the source as it was.
    /// </summary>
    public uint Yards { get; set; }

    public uint Touchdowns { get; }

    public uint GamesWon { get; }

    public uint GamesLost { get; }

    public uint TrophiesWon { get; }
}

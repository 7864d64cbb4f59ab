/*
 * Converts the header's players in the order received, without sorting; a missing header gives an
 * empty list.
 */
using Gridora.Player;
using Gridora.Ui;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>A club's top players, best first.</summary>
public sealed class ClubHallOfFameHeader(HallOfFame.Types.Header? header) : ListItemData
{
    public List<PlayerStatsData> Players { get; } = [.. header?.Players.Select(player => new PlayerStatsData(player)) ?? []];
}

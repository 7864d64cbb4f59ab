/*
 * Turns a trophy record into list data: each entry becomes a TrophiesInfo, and the creation time
 * is kept so that the age can be tested later.
 */
using Gridora.Core;
using Gridora.Ui;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>A player's trophies in one division.</summary>
public sealed class UserTrophyData : ListItemData, IDataUpdatable
{
    const float MaxAge = 120;

    public UserTrophyData(Trophy trophy)
    {
        Division = trophy.Division;
        TrophiesData = [.. trophy.Data.Select(entry => new TrophiesInfo(entry.Key, (int)entry.Value))];
    }

    /// <summary>A placeholder for a player without trophies.</summary>
    public UserTrophyData() => Division = Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? DivisionLookup.Default;

    public List<TrophiesInfo> TrophiesData { get; } = [];

    public uint Division { get; }

    public DateTime LastUpdate { get; set; } = DateTimeUtils.GetCurrentTime();

    /// <summary>
    /// Gives 0 for the placeholder, whose list stays empty.
    /// </summary>
    public int GetDivisionTrophies() => TrophiesData.Sum(trophy => trophy.Quantity);

    /// <summary>
    /// LastUpdate starts at the creation time, so a new object counts as fresh.
    /// </summary>
    public bool UpdateIsRequired() => this.HasAge(MaxAge);
}

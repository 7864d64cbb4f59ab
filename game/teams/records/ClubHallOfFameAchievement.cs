/*
 * Holds one club's trophy counts for a division as a list item. It is built from a server record,
 * or as a placeholder that has the lowest division until DivisionLookup reports the club's own.
 */
using Gridora.Ui;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>A club's trophies in one division.</summary>
public sealed class ClubHallOfFameAchievement : ListItemData
{
    public ClubHallOfFameAchievement(HallOfFame.Types.Achievements achievements)
    {
        Division = achievements.Division;
        // Zero counts are dropped: a reply of 2 and 0 for two trophies keeps one entry.
        TrophiesByLeagueIdDictionary = achievements.Trophies.Where(entry => entry.Value > 0).ToDictionary(entry => entry.Key, entry => (int)entry.Value);
    }

    /// <summary>A placeholder for a club without trophies.</summary>
    public ClubHallOfFameAchievement(string teamId)
    {
        Division = DivisionLookup.Lowest;
        // The callback can run after the constructor has returned, so Division needs a setter.
        DivisionLookup.Request(teamId, division => Division = division);
    }

    /// <summary>Counts by trophy id.</summary>
    public Dictionary<string, int> TrophiesByLeagueIdDictionary { get; } = [];

    public uint Division { get; private set; }

    /// <summary>
    /// An id without an entry counts as 0.
    /// </summary>
    public int GetTrophyCount(string trophyId) => TrophiesByLeagueIdDictionary.GetValueOrDefault(trophyId);

    public int GetTrophiesCount() => TrophiesByLeagueIdDictionary.Values.Sum();
}

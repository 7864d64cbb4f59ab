/*
 * Holds a club's result for one season, either from a server record or as a placeholder.
 * ClubHistoryManager caches the server's records by team and season, and one outdated season makes
 * it request the club again.
 */
using System.Globalization;
using Gridora.Core;
using Gridora.Ui;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>One season of a club.</summary>
public sealed class ClubHistoryData : ListItemData, IDataUpdatable
{
    const float MaxAge = 180;

    public ClubHistoryData(History history)
    {
        (TeamId, Division, Season) = (history.TeamId, history.Division, history.Season);
        LeagueRanking = history.LeagueRanking.ToString(CultureInfo.InvariantCulture);
        WorldRanking = history.WorldRanking.ToString(CultureInfo.InvariantCulture);
        // Copied into a list of its own, so later changes to the message do not reach it.
        Trophies = [.. history.Trophies];
    }

    /// <summary>A placeholder for a club that has not completed a season.</summary>
    public ClubHistoryData(string teamId, uint season)
    {
        (TeamId, Division, Season) = (teamId, DivisionLookup.Lowest, season);
        // Without a TeamsManager the callback never comes, and the lowest division stays.
        DivisionLookup.Request(teamId, division => Division = division);
    }

    public DateTime LastUpdate { get; set; } = DateTimeUtils.GetCurrentTime();

    public string TeamId { get; }

    /// <summary>
    /// Rankings are text so that a placeholder can keep the dash in place of a number.
    /// </summary>
    public string LeagueRanking { get; } = "-";

    public string WorldRanking { get; } = "-";

    public uint Division { get; private set; }

    public uint Season { get; }

    public List<string> Trophies { get; } = [];

    public bool UpdateIsRequired() => this.HasAge(MaxAge);
}

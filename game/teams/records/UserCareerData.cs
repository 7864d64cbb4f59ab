/*
 * Holds what a player achieved with one team in one season, either from a server record or from
 * values that the caller supplies. UserCareersManager caches the server's records and asks
 * UpdateIsRequired whether they are due for a new request.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Ui;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>A player's season with one club.</summary>
public sealed class UserCareerData : ListItemData, IDataUpdatable
{
    const float MaxAge = 120;

    public UserCareerData(Career career)
    {
        // A record without a team keeps the defaults: empty id and name, no trophies, and 0 for
        // season, points and division.
        if (career.Team is not { } team)
            return;
        (TeamId, TeamName, Season, PointsScored) = (team.Id, team.Name, career.Season, career.PointsScored);
        Trophies = [.. career.Trophies];
        // Division 0 is replaced by the lowest one, which is 10 if there is no DivisionsManager.
        Division = career.Division != 0 ? career.Division : DivisionLookup.Lowest;
    }

    /// <summary>A placeholder for a player without records.</summary>
    public UserCareerData(TeamData team, uint season, uint pointsScored, int division) =>
        (TeamId, TeamName, Season, PointsScored, Division) = (team.Id, team.Name, season, pointsScored, (uint)division);

    public DateTime LastUpdate { get; set; } = DateTimeUtils.GetCurrentTime();

    public string TeamId { get; } = "";

    public string TeamName { get; } = "";

    public uint Season { get; }

    /// <summary>Trophy ids; see <see cref="LeaguesManager.ConvertTrophyInPlacement"/>.</summary>
    public List<string> Trophies { get; } = [];

    public uint PointsScored { get; }

    public uint Division { get; }

    public bool UpdateIsRequired() => this.HasAge(MaxAge);
}

/*
 * Turns the requirements of the player's division into two rank limits: with 20 teams and both
 * requirements at 3, ranks 1 to 3 are promoted and ranks from 18 are relegated.
 */
using Gridora.Core;
using Gridora.Teams;

namespace Gridora.Competitions;

/// <summary>The ranks of a table that move up or down.</summary>
readonly record struct StandingsZones(int LastPromoted, int LastSafe)
{
    public static StandingsZones OfOwnDivision(int teams)
    {
        var division = Managers.Get<DivisionsManager>()!.GetDivisionData((int)(Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? 0) - 1);
        return new(division.PromotionRequirement, teams - division.RelegationRequirement);
    }

    public bool IsPromoted(uint rank) => rank <= LastPromoted;

    public bool IsRelegated(uint rank) => rank > LastSafe;
}

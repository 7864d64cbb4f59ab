using Gridora.Competitions;
using Gridora.Core;

namespace Gridora.Teams;

/// <summary>Finds a division for records that come without one.</summary>
static class DivisionLookup
{
    public const int Default = 10;

    public static uint Lowest => (uint)(Managers.Get<DivisionsManager>()?.GetLowerDivision() ?? Default);

    /// <summary>Calls back once with the team's division, at once if the team is cached.</summary>
    public static void Request(string teamId, Action<uint> callback)
    {
        if (Managers.Get<TeamsManager>() is not { } teams)
            return;
        teams.OnTeamDataUpdated += OnTeamDataUpdated;
        teams.RequestOutdatedTeamData(teamId);

        void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
        {
            if (team.Id != teamId)
                return;
            teams.OnTeamDataUpdated -= OnTeamDataUpdated;
            callback(team.Division);
        }
    }
}

/*
 * Sends tournament triggers and qualifications as GET requests to the game endpoint, with the
 * caller choosing the path.
 */
using Gridora.Connection;

namespace Gridora.DevTools;

public sealed class GR_TournamentsCheats : BaseCheat
{
    public const string TriggerPath = "/tournaments/leagues/$leagueId/cheats/trigger/$trigger";
    public const string QualificationPath = "/tournaments/teams/$teamId/cheats/qualify/$bowlId";

    public void RequestLeagueUpdate(string leagueId) => RequestTrigger(TriggerPath, leagueId, "league_update");

    /// <summary>
    /// The path has to contain $leagueId and $trigger, as TriggerPath does, because the values are
    /// passed under these names.
    /// </summary>
    public void RequestTrigger(string path, string leagueId, string trigger) =>
        SendToGameEndpoint(HttpRequestType.Get, path, ("$leagueId", leagueId), ("$trigger", trigger));

    public void RequestQualification(string path, string teamId, string bowlId) =>
        SendToGameEndpoint(HttpRequestType.Get, path, ("$teamId", teamId), ("$bowlId", bowlId));
}

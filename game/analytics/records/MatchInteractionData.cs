/*
 * Holds one visit to a match's page and sends it as a "match_interaction" event, with the duration
 * and end reason inherited from VisitData.
 */
namespace Gridora.Analytics;

/// <summary>A visit to the page that lists a match's plays.</summary>
public sealed class MatchInteractionData() : VisitData("MatchInteraction")
{
    public string MatchId = "";
    public string TeamId = "";
    public string OpponentTeamId = "";
    /// <summary>
    /// Events.MatchRewardCollected sends the same event type with "Collect" instead.
    /// </summary>
    public string InteractionType = "Play";
    public int SecondsToLive;

    /// <summary>
    /// An empty text among the five listed drops the visit; SecondsToLive is sent whatever its
    /// value.
    /// </summary>
    public override void Send() => new OrbiskEvent("match_interaction")
    {
        ["duration"] = VisitTimeSeconds,
        ["end_reason"] = EndReason,
        ["match_id"] = MatchId,
        ["team_id"] = TeamId,
        ["opponent_team_id"] = OpponentTeamId,
        ["seconds_to_live"] = SecondsToLive,
        ["interaction_type"] = InteractionType,
    }.QueueUnlessEmpty("match_id", "end_reason", "interaction_type", "team_id", "opponent_team_id");

    protected override void CopyFields(StoredFields fields)
    {
        fields.Copy("SecondsToLive", ref SecondsToLive);
        fields.Copy("MatchId", ref MatchId);
        fields.Copy("TeamId", ref TeamId);
        fields.Copy("OpponentTeamId", ref OpponentTeamId);
        fields.Copy("InteractionType", ref InteractionType);
        // EndReason is inherited, but is copied here along with the record's own fields.
        fields.Copy("EndReason", ref EndReason);
    }
}

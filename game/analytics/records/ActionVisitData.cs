/*
 * Holds what is known about one visit to a play and sends it as an "action" event. Callers fill
 * the fields during the visit; Send combines them with the values inherited from SpinVisitData,
 * such as the wallets and slot rolls. CopyFields passes each field to a StoredFields object under
 * a fixed name.
 */
namespace Gridora.Analytics;

/// <summary>A visit to one play of a match.</summary>
public sealed class ActionVisitData() : SpinVisitData("Action")
{
    public string MatchId = "";
    public string OpponentTeamId = "";
    public string ActionId = "";
    public string ActionType = "";
    public int ActionNumber;
    /// <summary>
    /// Sent as "seconds_to_live".
    /// </summary>
    public int TimeToMatchIsLiveSeconds;
    public int TeamProgression;
    public int OpponentTeamProgression;
    /// <summary>
    /// Stored with the record but not part of the event.
    /// </summary>
    public bool IsMatchLive;

    /// <summary>The player's yards at the start; after the end, the yards gained.</summary>
    public int YardPoints;

    /// <summary>
    /// The visit is dropped if any of the six listed texts is empty. Numbers are not checked, so a
    /// 0 is sent as a real value.
    /// </summary>
    public override void Send() => new OrbiskEvent("action")
    {
        ["duration"] = VisitTimeSeconds,
        ["action_id"] = ActionId,
        ["action_number"] = ActionNumber,
        ["action_type"] = ActionType,
        ["match_id"] = MatchId,
        ["player_level"] = PlayerLevel,
        ["team_id"] = TeamId,
        ["opponent_team_id"] = OpponentTeamId,
        ["yard_points"] = YardPoints,
        ["team_progression"] = TeamProgression,
        ["opponent_team_progression"] = OpponentTeamProgression,
        ["end_reason"] = EndReason,
        ["seconds_to_live"] = TimeToMatchIsLiveSeconds,
        ["slot_rolls"] = SlotRolls,
        ["wallet_in"] = WalletIn,
        ["wallet_out"] = WalletOut,
    }.QueueUnlessEmpty("action_id", "action_type", "end_reason", "match_id", "team_id", "opponent_team_id");

    /// <summary>
    /// Fields go by reference so that one method can serve both saving and loading. A new field
    /// needs a line here, and changing a name cuts the link to values already stored under it.
    /// </summary>
    protected override void CopyFields(StoredFields fields)
    {
        base.CopyFields(fields);
        fields.Copy("TimeToMatchIsLiveSeconds", ref TimeToMatchIsLiveSeconds);
        fields.Copy("ActionNumber", ref ActionNumber);
        fields.Copy("YardPoints", ref YardPoints);
        fields.Copy("TeamProgression", ref TeamProgression);
        fields.Copy("OpponentTeamProgression", ref OpponentTeamProgression);
        fields.Copy("MatchId", ref MatchId);
        fields.Copy("OpponentTeamId", ref OpponentTeamId);
        fields.Copy("ActionId", ref ActionId);
        fields.Copy("ActionType", ref ActionType);
        fields.Copy("IsMatchLive", ref IsMatchLive);
    }
}

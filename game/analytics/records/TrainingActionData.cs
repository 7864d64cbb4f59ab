/*
 * Adds training and tier details to the spins and wallets of SpinVisitData and reports them
 * together as one training_action event. The public fields have to be filled before Send, which
 * VisitData also calls by itself after restoring the fields that CopyFields names.
 */
namespace Gridora.Analytics;

/// <summary>A visit to a training, or a collected training reward.</summary>
public sealed class TrainingActionData() : SpinVisitData("TrainingAction")
{
    public string InteractionType = "";
    public string TrainingId = "";
    public string TrainingType = "";
    public List<Dictionary<string, object>> Rewards = [];

    /// <summary>The index of the team's division.</summary>
    public int SeasonId;

    /// <summary>A negative tier is not reported.</summary>
    public int TierIdIn = -1;

    /// <inheritdoc cref="TierIdIn"/>
    public int TierIdOut = -1;

    /// <summary>
    /// An empty EndReason and a negative tier are sent as null, while tier 0 is sent as 0.
    /// </summary>
    public override void Send() => new OrbiskEvent("training_action")
    {
        ["duration"] = VisitTimeSeconds,
        ["interaction_type"] = InteractionType,
        ["player_level"] = PlayerLevel,
        ["season_id"] = SeasonId,
        ["team_id"] = TeamId,
        ["training_id"] = TrainingId,
        ["training_type"] = TrainingType,
        ["reward_content"] = Rewards,
        ["slot_rolls"] = SlotRolls,
        ["wallet_in"] = WalletIn,
        ["wallet_out"] = WalletOut,
        ["end_reason"] = EndReason.Length > 0 ? EndReason : null,
        ["tier_id_in"] = TierIdIn >= 0 ? TierIdIn : null,
        ["tier_id_out"] = TierIdOut >= 0 ? TierIdOut : null,
    }.Queue();

    /// <summary>
    /// The names share one key prefix with those of the base classes, so a new one must differ from
    /// TeamId or Duration, for instance.
    /// </summary>
    protected override void CopyFields(StoredFields fields)
    {
        base.CopyFields(fields);
        fields.Copy("SeasonId", ref SeasonId);
        fields.Copy("TierIdIn", ref TierIdIn);
        fields.Copy("TierIdOut", ref TierIdOut);
        fields.Copy("InteractionType", ref InteractionType);
        fields.Copy("TrainingId", ref TrainingId);
        fields.Copy("TrainingType", ref TrainingType);
    }
}

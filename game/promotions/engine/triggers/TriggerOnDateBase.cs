using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>Activates at dates. Several dates that passed while the game was closed give a single activation.</summary>
public abstract class TriggerOnDateBase : Trigger
{
    protected TriggerOnDateBase(TriggerConfig config, Action? callback) : base(config, callback) { }

    protected TriggerOnDateBase() { }

    [JsonInclude] long NextActivation { get; set; } = -1;

    public override long TimeOfNextActivation() => NextActivation;

    /// <summary>The first date strictly after the given time; -1 if there is none.</summary>
    public abstract long GetClosestActivationTimestamp(long time);

    public override void SetCurrentTimestamp(long time)
    {
        base.SetCurrentTimestamp(time);
        if (!IsArmed || CurrentTimestamp < 0)
            return;
        if (NextActivation == -1)
            NextActivation = GetClosestActivationTimestamp(CurrentTimestamp);
        var due = NextActivation;
        if (due == -1 || due > CurrentTimestamp)
            return;
        // Advance first: an activation can apply the clock again, and must not find the same date due.
        NextActivation = GetClosestActivationTimestamp(CurrentTimestamp);
        Activate(due);
    }

    public override void ResetTrigger()
    {
        base.ResetTrigger();
        NextActivation = -1;
    }

    public override void SoftResetTrigger() => CurrentTimestamp = NextActivation = -1;
}

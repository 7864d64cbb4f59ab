/*
 * Runs child triggers and combines their activations into one. The clock is passed down to the
 * children, and each child's callback leads to ActivatedTrigger, which marks it, stops it and
 * either starts the next in a sequence or activates the group if CanActivate allows. UpdateState
 * decides which children are enabled, from Enabled and the Activated marks.
 */
using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A trigger made of child triggers. After each activation the children start again.</summary>
public abstract class TriggerOnNestedTriggersBase : Trigger
{
    protected TriggerOnNestedTriggersBase(TriggerOnNestedTriggersConfig config, Action? callback) : base(config, callback)
    {
        if (config.TriggerConfigs.Length == 0)
            Log.Warning("NestedTrigger initialized without child triggers");
        TriggersStatus =
        [
            .. config.TriggerConfigs.Select((child, i) => new TriggerActivation { Trigger = child.InstantiateTrigger(() => ActivatedTrigger(i)) }),
        ];
        // Enabled is still false here, so no child starts, but the group begins to listen for its
        // enable events.
        UpdateState();
    }

    protected TriggerOnNestedTriggersBase() { }

    [JsonInclude] protected TriggerActivation[] TriggersStatus { get; set; } = [];

    /// <summary>Whether only the first child that has not activated runs, instead of all of them.</summary>
    protected virtual bool IsSequence => false;

    public override long TimeOfNextActivation() => -1;

    public override void SetCurrentTimestamp(long time)
    {
        if (!IsArmed)
            return;
        foreach (var child in TriggersStatus)
            if (!child.Activated)
                child.Trigger.SetCurrentTimestamp(time);
        // If the owner has stopped the trigger meanwhile, keeping this time would backdate the children's next start.
        if (Enabled)
            CurrentTimestamp = time;
    }

    public override void Activate(long time)
    {
        base.Activate(time);
        // Children restart from the group's clock, not from the latest update. A single 60-second
        // child started at 1000 and updated at 1075 activates at 1060, restarts there and is next
        // due at 1120.
        RestartChildren(child => child.SoftResetTrigger());
        UpdateState();
    }

    public override void ResetTrigger()
    {
        base.ResetTrigger();
        RestartChildren(child => child.ResetTrigger());
        // Without this check, a disabled group with ResetOnDisable would recurse endlessly, as
        // UpdateState calls ResetTrigger again.
        if (Enabled)
            UpdateState();
    }

    public override void SoftResetTrigger()
    {
        base.SoftResetTrigger();
        RestartChildren(child => child.SoftResetTrigger());
        if (Enabled)
            UpdateState();
    }

    /// <summary>
    /// Children are compared by position; a configuration of another kind arrives as null and does
    /// not fit.
    /// </summary>
    protected bool ChildrenFit(TriggerOnNestedTriggersConfig? config) => config?.TriggerConfigs.Length == TriggersStatus.Length
        && TriggersStatus.Zip(config.TriggerConfigs).All(pair => pair.First.Trigger.Fits(pair.Second));

    protected override void OnLoaded()
    {
        // Relies on Fits having confirmed equal lengths, as Restore does before attaching the
        // configuration.
        foreach (var (i, child) in TriggersStatus.Index())
            child.Trigger.SetConfigAfterLoad(((TriggerOnNestedTriggersConfig)Config).TriggerConfigs[i], () => ActivatedTrigger(i));
        base.OnLoaded();
    }

    protected override void UpdateState()
    {
        var mayRun = Enabled;
        foreach (var child in TriggersStatus)
            if (mayRun && !child.Activated)
            {
                // In a sequence, the first child not yet activated uses up the permission: with A
                // activated and B and C waiting, only B is enabled.
                mayRun = !IsSequence;
                child.Trigger.EnableAt(CurrentTimestamp);
            }
            else
                child.Trigger.DisableTrigger();
        base.UpdateState();
    }

    void ActivatedTrigger(int index)
    {
        if (!IsArmed)
            return;
        var child = TriggersStatus[index];
        child.Activated = true;
        // A time or nested child supplies its own activation time, which can lie before the
        // current update; an event child leaves the group's time unchanged.
        CurrentTimestamp = child.Trigger.GetLastActivationTimestamp(CurrentTimestamp);
        child.Trigger.DisableTrigger();
        if (IsSequence && index + 1 < TriggersStatus.Length)
            TriggersStatus[index + 1].Trigger.EnableTrigger();
        else if (CanActivate())
            Activate(CurrentTimestamp);
    }

    void RestartChildren(Action<Trigger> reset)
    {
        foreach (var child in TriggersStatus)
        {
            reset(child.Trigger);
            child.Activated = false;
        }
    }

    protected sealed class TriggerActivation
    {
        public required Trigger Trigger { get; init; }

        public bool Activated { get; set; }
    }
}

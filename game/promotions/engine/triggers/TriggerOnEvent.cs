/*
 * Counts completed event sets and activates once the count reaches MaxCount. ActivationEvent
 * listens while the trigger is enabled and calls OnActivationEvent, which counts and then
 * activates if CanActivate agrees.
 */
using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>Activates when its event set has completed often enough.</summary>
public sealed class TriggerOnEvent : Trigger
{
    public TriggerOnEvent(TriggerOnEventConfig config, Action? callback) : base(config, callback) =>
        ActivationEvent = new(config.ActivationEventInfo, OnActivationEvent);

    [JsonConstructor]
    TriggerOnEvent() { }

    /// <summary>The completed sets since the last activation.</summary>
    [JsonInclude] public int Count { get; private set; }

    [JsonInclude] MultiTriggerEvent ActivationEvent { get; set; } = new();

    /// <summary>A configuration that activates on every completed set, and that no event enables, disables or resets.</summary>
    public static TriggerOnEventConfig GenerateConfig(string name, int maxActivations, MultiTriggerEventInfo events, List<string> onActivateEvents) =>
        new() { TriggerName = name, MaxActivations = maxActivations, MaxCount = 0, ActivationEventInfo = events, OnActivateEvents = onActivateEvents };

    public override long TimeOfNextActivation() => -1;

    /// <summary>
    /// With MaxCount 3, the third set activates; with 0, the first one does.
    /// </summary>
    public override bool CanActivate() => Count >= ((TriggerOnEventConfig)Config).MaxCount && IsArmed;

    public override void Activate(long time)
    {
        // Cleared first, because the callback and the published events can complete the set again,
        // and that set must count towards the next activation.
        Count = 0;
        base.Activate(time);
    }

    public override void ResetTrigger()
    {
        base.ResetTrigger();
        ActivationEvent.ResetTriggerEvents();
        Count = 0;
    }

    public override void SoftResetTrigger()
    {
        base.SoftResetTrigger();
        Count = 0;
    }

    internal override bool Fits(TriggerConfig config) => config is TriggerOnEventConfig;

    protected override void OnLoaded()
    {
        // A restored set keeps its partly received events and subscribes again only if it was
        // enabled.
        base.OnLoaded();
        ActivationEvent.SetConfigAfterLoad(OnActivationEvent);
    }

    protected override void UpdateState()
    {
        ActivationEvent.SetEnabled(Enabled);
        base.UpdateState();
    }

    void OnActivationEvent(string eventName)
    {
        Count++;
        // Events carry no time, so the activation gets the trigger's latest clock value, which is
        // -1 before the first update.
        if (CanActivate())
            Activate(CurrentTimestamp);
    }
}

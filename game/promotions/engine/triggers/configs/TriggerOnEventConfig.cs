namespace Gridora.Promotions;

public sealed class TriggerOnEventConfig : TriggerConfig
{
    /// <summary>How often the event set must complete for one activation.</summary>
    public int MaxCount { get; set; } = 1;

    public MultiTriggerEventInfo ActivationEventInfo { get; set; } = new();

    public override Trigger InstantiateTrigger(Action? callback) => new TriggerOnEvent(this, callback);
}

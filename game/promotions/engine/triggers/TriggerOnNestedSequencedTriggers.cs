using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>Activates when its children have, one after the other.</summary>
public sealed class TriggerOnNestedSequencedTriggers : TriggerOnNestedTriggersBase
{
    public TriggerOnNestedSequencedTriggers(TriggerOnNestedSequencedTriggersConfig config, Action? callback) : base(config, callback) { }

    [JsonConstructor]
    TriggerOnNestedSequencedTriggers() { }

    protected override bool IsSequence => true;

    public override bool CanActivate() => TriggersStatus.All(child => child.Activated);

    /// <summary>Known only while the last child is running.</summary>
    public override long TimeOfNextActivation() =>
        TriggersStatus is [_] or [.., { Activated: true }, _] ? TriggersStatus[^1].Trigger.TimeOfNextActivation() : -1;

    internal override bool Fits(TriggerConfig config) => ChildrenFit(config as TriggerOnNestedSequencedTriggersConfig);
}

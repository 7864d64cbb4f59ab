/*
 * Builds the trigger for JSON kind "Sequence", whose inherited child array is ordered.
 */
namespace Gridora.Promotions;

public sealed class TriggerOnNestedSequencedTriggersConfig : TriggerOnNestedTriggersConfig
{
    public override Trigger InstantiateTrigger(Action? callback) => new TriggerOnNestedSequencedTriggers(this, callback);
}

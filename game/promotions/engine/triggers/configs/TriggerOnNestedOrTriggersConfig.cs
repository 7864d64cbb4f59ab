/*
 * Builds the trigger for JSON kind "AnyOf" from the inherited child configs.
 */
namespace Gridora.Promotions;

public sealed class TriggerOnNestedOrTriggersConfig : TriggerOnNestedTriggersConfig
{
    public override Trigger InstantiateTrigger(Action? callback) => new TriggerOnNestedOrTriggers(this, callback);
}

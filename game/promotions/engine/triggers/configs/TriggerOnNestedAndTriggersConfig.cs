/*
 * Builds the trigger for JSON kind "AllOf" from the inherited child configs.
 */
namespace Gridora.Promotions;

public sealed class TriggerOnNestedAndTriggersConfig : TriggerOnNestedTriggersConfig
{
    public override Trigger InstantiateTrigger(Action? callback) => new TriggerOnNestedAndTriggers(this, callback);
}

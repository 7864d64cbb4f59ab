/*
 * Gives the three nesting configs their shared, initially empty child array.
 */
namespace Gridora.Promotions;

public abstract class TriggerOnNestedTriggersConfig : TriggerConfig
{
    public TriggerConfig[] TriggerConfigs { get; set; } = [];
}

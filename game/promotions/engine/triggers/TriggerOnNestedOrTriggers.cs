/*
 * Joins child triggers that run side by side, so that the first activation activates the group and
 * restarts the other children too, discarding their progress.
 */
using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>Activates when any of its children does.</summary>
public sealed class TriggerOnNestedOrTriggers : TriggerOnNestedTriggersBase
{
    public TriggerOnNestedOrTriggers(TriggerOnNestedOrTriggersConfig config, Action? callback) : base(config, callback) { }

    [JsonConstructor]
    TriggerOnNestedOrTriggers() { }

    /// <summary>
    /// Without children this is false.
    /// </summary>
    public override bool CanActivate() => TriggersStatus.Any(child => child.Activated);

    internal override bool Fits(TriggerConfig config) => ChildrenFit(config as TriggerOnNestedOrTriggersConfig);
}

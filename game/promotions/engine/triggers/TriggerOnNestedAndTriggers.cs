/*
 * Joins child triggers that run side by side; the base class checks CanActivate after each child's
 * activation, so the last missing one completes the group.
 */
using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>Activates when all its children have, in any order.</summary>
public sealed class TriggerOnNestedAndTriggers : TriggerOnNestedTriggersBase
{
    public TriggerOnNestedAndTriggers(TriggerOnNestedAndTriggersConfig config, Action? callback) : base(config, callback) { }

    [JsonConstructor]
    TriggerOnNestedAndTriggers() { }

    /// <summary>
    /// A child stays marked until the group restarts.
    /// </summary>
    public override bool CanActivate() => TriggersStatus.All(child => child.Activated);

    internal override bool Fits(TriggerConfig config) => ChildrenFit(config as TriggerOnNestedAndTriggersConfig);
}

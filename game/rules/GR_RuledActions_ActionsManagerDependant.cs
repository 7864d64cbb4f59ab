/*
 * Connects the end of an action and the arrival of actions to the rules manager while enabled, and
 * disconnects them when disabled.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;

namespace Gridora.Rules;

/// <summary>Forwards the events of <see cref="ActionsManager"/> to the rules.</summary>
public sealed class GR_RuledActions_ActionsManagerDependant : Component, IDependantModule
{
    /// <summary>
    /// Kept from Enable so that Disable removes the handlers from the same instance that received
    /// them.
    /// </summary>
    ActionsManager source = null!;
    GR_RuledActions rules = null!;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(ActionsManager), typeof(GR_RuledActions)];

    public void Enable()
    {
        (source, rules) = (Managers.Get<ActionsManager>()!, GR_RuledActions.Instance!);
        source.OnActionEnded += rules.OnMatchActionEnded;
        source.OnActionsReceive += rules.OnActionsReceived;
    }

    public void Disable()
    {
        source.OnActionEnded -= rules.OnMatchActionEnded;
        source.OnActionsReceive -= rules.OnActionsReceived;
    }
}

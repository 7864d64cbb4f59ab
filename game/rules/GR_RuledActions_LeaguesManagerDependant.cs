/*
 * Passes retrieved league data to the rules manager while enabled; the handler there decides
 * whether it is the main league.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Rules;

/// <summary>Forwards the events of <see cref="LeaguesManager"/> to the rules.</summary>
public sealed class GR_RuledActions_LeaguesManagerDependant : Component, IDependantModule
{
    LeaguesManager source = null!;
    GR_RuledActions rules = null!;

    /// <summary>
    /// Enable uses both managers without a null check, so they must exist before it runs.
    /// </summary>
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(LeaguesManager), typeof(GR_RuledActions)];

    public void Enable()
    {
        (source, rules) = (Managers.Get<LeaguesManager>()!, GR_RuledActions.Instance!);
        source.OnLeagueDataRetrieved += rules.OnLeaguesReceived;
    }

    public void Disable()
    {
        source.OnLeagueDataRetrieved -= rules.OnLeaguesReceived;
    }
}

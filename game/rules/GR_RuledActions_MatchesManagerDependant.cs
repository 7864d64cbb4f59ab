/*
 * Connects the start, the end and the arrival of matches to the rules manager while enabled, using
 * the two managers that Enable looks up and stores.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Rules;

/// <summary>Forwards the events of <see cref="MatchesManager"/> to the rules.</summary>
public sealed class GR_RuledActions_MatchesManagerDependant : Component, IDependantModule
{
    MatchesManager source = null!;
    GR_RuledActions rules = null!;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager), typeof(GR_RuledActions)];

    public void Enable()
    {
        (source, rules) = (Managers.Get<MatchesManager>()!, GR_RuledActions.Instance!);
        source.OnMatchEnded += rules.OnMatchEnded;
        source.OnMatchesReceived += rules.OnMatchesReceived;
        source.OnMatchStarted += rules.OnMatchStarted;
    }

    /// <summary>
    /// Mirrors Enable line by line and relies on its stored references; a handler added there must
    /// be removed here, or it would fire twice after re-enabling.
    /// </summary>
    public void Disable()
    {
        source.OnMatchEnded -= rules.OnMatchEnded;
        source.OnMatchesReceived -= rules.OnMatchesReceived;
        source.OnMatchStarted -= rules.OnMatchStarted;
    }
}

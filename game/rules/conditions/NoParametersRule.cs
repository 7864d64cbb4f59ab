/*
 * Turns a delegate into a rule, asks it anew at each evaluation, and rejects rows that pass
 * parameters.
 */
namespace Gridora.Rules;

sealed class NoParametersRule(Func<bool> condition) : Rule
{
    public void Initialize(RuleInstantiator instantiator, Dictionary<string, object?> parameters) =>
        RuleCells.Assert(parameters.Count == 0, "Passed parameters to a rule without parameters");

    public bool ConditionIsMet() => condition();
}

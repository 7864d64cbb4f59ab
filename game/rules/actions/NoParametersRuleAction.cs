/*
 * Runs a delegate as an action and rejects rows that pass parameters; null and an empty dictionary
 * both count as none.
 */
namespace Gridora.Rules;

sealed class NoParametersRuleAction(Action execute) : RuleAction
{
    public void Initialize(Dictionary<string, object?>? parameters) =>
        RuleCells.Assert(parameters is not { Count: > 0 }, "Passed parameters to a RuleAction without parameters");

    public void Execute() => execute();
}

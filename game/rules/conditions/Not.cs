/*
 * Inverts the single child rule named by the only key of its parameters; Initialize must run
 * first, since it creates the child.
 */
namespace Gridora.Rules;

sealed class Not : Rule
{
    Rule ruleToNegate = null!;

    public void Initialize(RuleInstantiator instantiator, Dictionary<string, object?> parameters)
    {
        var (className, childParameters) = RuleCells.OnlyMember(parameters, "Expected only one value");
        ruleToNegate = instantiator.Instantiate(className, childParameters);
    }

    public bool ConditionIsMet() => !ruleToNegate.ConditionIsMet();
}

namespace Gridora.Rules;

/// <summary>Combines child rules. Each key of the parameters is a child's class name, so repeating a class takes a nested composite.</summary>
sealed class CompositeRule(Func<List<bool>, bool> combine) : Rule
{
    List<Rule> childRules = [];

    public void Initialize(RuleInstantiator instantiator, Dictionary<string, object?> parameters) =>
        childRules = [.. parameters.Select(child => instantiator.Instantiate(child.Key, child.Value))];

    /// <summary>Evaluates every child, without short-circuiting.</summary>
    public bool ConditionIsMet() => combine(childRules.ConvertAll(child => child.ConditionIsMet()));
}

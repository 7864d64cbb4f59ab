namespace Gridora.Rules;

/// <summary>Creates and initializes rules by class name.</summary>
public sealed class RuleInstantiator(NotAbstractTypesFactory<Rule> rules)
{
    /// <summary>Parameters that are not a JSON object count as an empty one.</summary>
    public Rule Instantiate(string className, object? parameters)
    {
        var rule = rules.Create(className);
        rule.Initialize(this, parameters as Dictionary<string, object?> ?? []);
        return rule;
    }

    /// <summary>Builds the rule of a cell such as <c>{"UserLevel": {"value": 5}}</c>.</summary>
    public Rule Deserialize(object? cell)
    {
        var (className, parameters) = RuleCells.OnlyMember(cell);
        return Instantiate(className, parameters);
    }
}

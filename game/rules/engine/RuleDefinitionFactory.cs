/*
 * Turns the raw JSON cells of one row into a rule, its actions and an optional suppression rule.
 * Class names are looked up in the two registries, and each object is initialized before it is
 * handed on. A FormatException from any cell leaves Instantiate, so a row is built whole or not at
 * all.
 */
namespace Gridora.Rules;

/// <summary>Builds the definition of one row.</summary>
public sealed class RuleDefinitionFactory(NotAbstractTypesFactory<Rule> rules, NotAbstractTypesFactory<RuleAction> actions)
{
    readonly RuleInstantiator instantiator = new(rules);

    /// <exception cref="FormatException">The row is malformed.</exception>
    public RuleDefinition Instantiate(RuleConfiguration row)
    {
        RuleCells.Assert(!string.IsNullOrWhiteSpace(row.EventName), "EventName required");
        // A null rule cell throws, but a null suppression cell gives a definition that is never
        // suppressed.
        return new RuleDefinition(
            row.EventName,
            row.IsEnabled,
            instantiator.Deserialize(row.RuleJson),
            DeserializeActions(row.RuleAction),
            row.SuppressionRuleJson is null ? null : instantiator.Deserialize(row.SuppressionRuleJson));
    }

    /// <summary>The cell is one action, an array of them, or a comma-separated list of actions without parameters.</summary>
    List<RuleAction> DeserializeActions(object? cell) => cell switch
    {
        string names => [.. string.Concat(names.Split(' ', '\t', '\r', '\n')).Split(',').Select(name => CreateAction(name, []))],
        List<object?> items => items.ConvertAll(DeserializeAction),
        Dictionary<string, object?> => [DeserializeAction(cell)],
        _ => throw new FormatException("Parsing error"),
    };

    RuleAction DeserializeAction(object? cell)
    {
        var (className, parameters) = RuleCells.OnlyMember(cell);
        // Parameters that are not an object, as in {"X": 5}, reach the action as null, while names
        // in a comma-separated cell get an empty dictionary.
        return CreateAction(className, parameters as Dictionary<string, object?>);
    }

    RuleAction CreateAction(string className, Dictionary<string, object?>? parameters)
    {
        var action = actions.Create(className);
        action.Initialize(parameters);
        return action;
    }
}

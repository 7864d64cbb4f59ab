using Gridora.Engine;

namespace Gridora.Rules;

/// <summary>Builds definitions from the rows of the sheet.</summary>
public sealed class RuleDefinitionsManager(RuleDefinitionFactory factory)
{
    /// <summary>Knows the game's rules and actions.</summary>
    public static RuleDefinitionsManager Instance { get; } = new(new(RuleCatalogue.Rules, ActionCatalogue.Actions));

    /// <summary>Logs and drops malformed rows.</summary>
    public List<RuleDefinition> Instantiate(IEnumerable<RuleConfiguration> rows)
    {
        var definitions = new List<RuleDefinition>();
        foreach (var row in rows)
            try
            {
                definitions.Add(factory.Instantiate(row));
            }
            catch (FormatException e)
            {
                Log.Warning($"A row for \"{row.EventName}\" in sheet {RuledActionsReader.Sheet} was dropped: {e.Message}");
            }

        return definitions;
    }
}

using Gridora.Config;

namespace Gridora.MatchPlay;

/// <summary>The text ids of one outcome of a play.</summary>
public sealed record OutcomeIds(string OutcomeTextId, string OutcomeDescriptionId);

/// <summary>Reads the texts of the outcomes by scoring key. Of rows with the same key, the last one counts.</summary>
public sealed class ActionOutcomeInfoReader : IConfigurationReader
{
    readonly Dictionary<string, OutcomeIds> outcomes = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public OutcomeIds? GetActionOutcomeTextLocalizationID(string outcomeId) => outcomes.GetValueOrDefault(outcomeId);

    public void OnConfigFileParsed(IFileParser parser)
    {
        outcomes.Clear();
        foreach (var row in parser.GetEntries("actionOutcomes"))
            outcomes[row.GetString("outcome_id")] = new(row.GetString("outcome_text_id"), row.GetString("outcome_description_id"));
    }
}

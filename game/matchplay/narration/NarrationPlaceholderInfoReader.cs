using Gridora.Config;

namespace Gridora.MatchPlay;

/// <summary>The text ids that stand in for a missing assisting player, by kind of play.</summary>
public sealed record NarrationNamePlaceholder(string PassingPlayNamePlaceholder, string RunningPlayNamePlaceholder, string FieldGoalPlayNamePlaceholder);

/// <summary>Reads the narration's name placeholders. Of rows with the same id, the last one counts.</summary>
public sealed class NarrationPlaceholderInfoReader : IConfigurationReader
{
    readonly Dictionary<string, NarrationNamePlaceholder> placeholders = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public NarrationNamePlaceholder? GetNarrationPlaceholderTextLocalizationID(string id) => placeholders.GetValueOrDefault(id);

    public void OnConfigFileParsed(IFileParser parser)
    {
        placeholders.Clear();
        foreach (var row in parser.GetEntries("narrationNamePlaceholders"))
            placeholders[row.GetString("id")] = new(row.GetString("passing_play"), row.GetString("running_play"), row.GetString("field_goal"));
    }
}

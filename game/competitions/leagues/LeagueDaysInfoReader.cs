using Gridora.Config;

namespace Gridora.Competitions;

/// <summary>Reads the text ids that name league days and cup rounds.</summary>
public sealed class LeagueDaysInfoReader : IConfigurationReader
{
    readonly Dictionary<string, string> texts = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    /// <summary>Returns the text id for a day type's protocol name, or an empty string if there is none.</summary>
    public string GetTextId(string dayType) => texts.GetValueOrDefault(dayType, "");

    public void OnConfigFileParsed(IFileParser parser)
    {
        texts.Clear();
        foreach (var row in parser.GetEntries("leagueDaysInfo"))
            texts[row.GetString("league_day")] = row.GetString("league_day_text_id");
    }
}

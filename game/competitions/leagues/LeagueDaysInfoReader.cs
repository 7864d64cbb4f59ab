using Gridora.Config;

namespace Gridora.Competitions;

/// <summary>The texts that name the days of a league and the rounds of a cup.</summary>
public sealed class LeagueDaysInfoReader : IConfigurationReader
{
    readonly Dictionary<string, string> texts = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    /// <summary>The id of the text for a kind of day, by the name that the protocol gives it. Empty when there is none.</summary>
    public string GetTextId(string dayType) => texts.GetValueOrDefault(dayType, "");

    public void OnConfigFileParsed(IFileParser parser)
    {
        texts.Clear();
        foreach (var row in parser.GetEntries("leagueDaysInfo"))
            texts[row.GetString("league_day")] = row.GetString("league_day_text_id");
    }
}

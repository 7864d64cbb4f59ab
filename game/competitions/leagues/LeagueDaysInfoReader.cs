using Gridora.Config;

namespace Gridora.Competitions;

/// <summary>Reads the text ids that name league days and cup rounds.</summary>
public sealed class LeagueDaysInfoReader : IConfigurationReader
{
    readonly Dictionary<string, LeagueDaysConfigData> rows = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    /// <summary>Returns null for an unknown day type.</summary>
    public LeagueDaysConfigData? GetLeagueDaysConfigInfo(string dayType) => rows.GetValueOrDefault(dayType);

    public void OnConfigFileParsed(IFileParser parser)
    {
        rows.Clear();
        foreach (var row in parser.GetEntries("leagueDaysInfo").Select(row => new LeagueDaysConfigData(row.GetString("league_day"), row.GetString("league_day_text_id"))))
            rows[row.LeagueDayType] = row;
    }
}

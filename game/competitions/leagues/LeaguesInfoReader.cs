/*
 * Turns the configuration's league rows into a lookup by league id, which each parse rebuilds from
 * nothing. The key order of that lookup is what LeaguesManager sorts the player's leagues by.
 */
using Gridora.Config;

namespace Gridora.Competitions;

/// <summary>Reads the leagues and cups, in display order.</summary>
public sealed class LeaguesInfoReader : IConfigurationReader
{
    Dictionary<string, LeagueConfigData> rows = [];

    public event Action? OnLeaguesConfigParsed;

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public List<string> GetLeagueIds() => [.. rows.Keys];

    /// <summary>Returns null for an unknown league.</summary>
    public LeagueConfigData? GetLeagueIdsInfo(string? id) => id is null ? null : rows.GetValueOrDefault(id);

    public LeagueConfigData? GetMainLeagueInfo() => GetLeagueIdsInfo(LeagueConfigData.MainLeague);

    public void OnConfigFileParsed(IFileParser parser)
    {
        rows = [];
        // A repeated id keeps its first position but takes the values of its last row.
        foreach (var row in parser.GetEntries("leaguesInfo").Select(row => new LeagueConfigData(row)))
            rows[row.LeagueId] = row;
        OnLeaguesConfigParsed?.Invoke();
    }
}

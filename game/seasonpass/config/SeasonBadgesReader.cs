/*
 * Keeps the badge rows by id and rebuilds them on every parse, before the event is raised, so
 * subscribers read the new rows.
 */
using Gridora.Config;

namespace Gridora.SeasonPass;

public sealed class SeasonBadgesReader : IConfigurationReader
{
    readonly Dictionary<string, SeasonBadgeConfigData> seasonBadgesById = [];

    public event Action? OnSeasonBadgesConfigParsed;

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public IReadOnlyDictionary<string, SeasonBadgeConfigData> Badges => seasonBadgesById;

    /// <summary>Of two rows with the same id, the later one counts.</summary>
    public void OnConfigFileParsed(IFileParser parser)
    {
        seasonBadgesById.Clear();
        // TryAdd keeps the first entry it meets, so the rows are walked backwards.
        foreach (var row in Enumerable.Reverse(parser.GetEntries("seasonsPassBadges")))
            seasonBadgesById.TryAdd(row.GetString("id"), new(row.GetString("id"), row.GetString("package"), row.GetString("titleId")));
        OnSeasonBadgesConfigParsed?.Invoke();
    }
}

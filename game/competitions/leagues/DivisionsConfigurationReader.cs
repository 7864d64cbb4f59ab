/*
 * Turns the divisionsConfig rows into a list sorted by tier, which DivisionsManager reads by
 * index.
 */
using Gridora.Config;

namespace Gridora.Competitions;

/// <summary>The divisions from the highest to the lowest.</summary>
public sealed class DivisionsConfigurationReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public IReadOnlyList<DivisionConfigData> DivisionConfigDataList { get; private set; } = [];

    /// <summary>
    /// Each parse replaces the whole list, and sorting puts the highest division at index 0
    /// whatever the order of the rows.
    /// </summary>
    public void OnConfigFileParsed(IFileParser parser) => DivisionConfigDataList =
        [.. parser.GetEntries("divisionsConfig").Select(row => new DivisionConfigData(row)).OrderBy(division => division.DivisionTier)];
}

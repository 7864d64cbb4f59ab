/*
 * Turns the "energyMultiplier" configuration rows into the list that SlotsManager indexes; the
 * saved choice is an index into it, so a change in row order changes what that choice means.
 */
using Gridora.Config;

namespace Gridora.MatchPlay;

public sealed class EnergyMultiplierReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    /// <summary>The lowest multiplier first.</summary>
    public IReadOnlyList<EnergyMultiplierData> EnergyMultiplierDataList { get; private set; } = [];

    /// <summary>
    /// Negative cells become 0 before the cast, because -1 as a uint would otherwise wrap to
    /// 4294967295. Rows with equal multipliers keep their configuration order.
    /// </summary>
    public void OnConfigFileParsed(IFileParser parser) => EnergyMultiplierDataList =
    [
        .. parser.GetEntries("energyMultiplier")
            .Select(row => new EnergyMultiplierData((uint)Math.Max(0, row.GetInt("min_energy")), (uint)Math.Max(0, row.GetInt("multiplier"))))
            .OrderBy(row => row.Multiplier),
    ];

    /// <summary>0 if no row has this multiplier.</summary>
    public int GetMultiplierIndex(uint multiplier) => EnergyMultiplierDataList.Index().FirstOrDefault(row => row.Item.Multiplier == multiplier).Index;
}

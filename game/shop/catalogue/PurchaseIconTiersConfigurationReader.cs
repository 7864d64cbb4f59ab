/*
 * Turns the "purchaseIconTiers" entries into a sorted list of icon tiers, which replaces the
 * previous list at each parse.
 */
using Gridora.Config;

namespace Gridora.Shop;

public sealed class PurchaseIconTiersConfigurationReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.TheHighest;

    /// <summary>By ascending energy threshold.</summary>
    public IReadOnlyList<PurchaseIconTierData> PurchaseIconTierDataList { get; private set; } = [];

    /// <summary>
    /// OrderBy is stable, so the reversal decides ties: entries A and B, both with threshold 10 and
    /// in that order, end up as B, A.
    /// </summary>
    public void OnConfigFileParsed(IFileParser parser) => PurchaseIconTierDataList =
    [
        .. Enumerable.Reverse(parser.GetEntries("purchaseIconTiers"))
            .Select(row => new PurchaseIconTierData(
                row.GetPrimitive("energy_threshold", 0u), row.GetPrimitive("hard_threshold", 0u), row.GetPrimitive("exp_threshold", 0u),
                row.GetString("energy_icon"), row.GetString("hard_icon"), row.GetString("exp_icon")))
            .OrderBy(tier => tier.EnergyThreshold),
    ];
}

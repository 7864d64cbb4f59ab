/*
 * Groups the sheet's rows by setId, hands the sets to the manager, then starts loading their art.
 */
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Rewards;

/// <summary>Reads the sets of the daily calendar, and has their art loaded.</summary>
public sealed class DailyRewardsReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public void OnConfigFileParsed(IFileParser parser)
    {
        // Rows keep their sheet order within a set; they are not sorted by stepId.
        var sets = parser.GetEntries("dailyRewards").Select(ReadRow).GroupBy(row => row.SetId).ToDictionary(set => set.Key, set => set.ToList());
        Managers.Get<GR_DailyRewardsManager>()?.Manager.SetRewardConfigDataDict(sets);
        // Must come after the sets are stored, because the downloader reads the bundle names from
        // the manager's ConfigDataDict.
        DailyRewardsDownloadManager.Get()?.OnConfigDataParsed();
    }

    /// <summary>
    /// An empty bundleNames gives no names, where Split would give one empty name to load; "a, b"
    /// gives "a" and "b".
    /// </summary>
    static GR_DailyRewardConfigData ReadRow(IEntryParser row) => new(
        row.GetInt("setId"),
        row.GetInt("stepId"),
        row.GetBool("isSpecial"),
        row.GetBool("isExclusive"),
        row.GetString("pushTextId"),
        row.GetBoolList("isCombo", "false"),
        PrizeText.Read(row, "rewards").ConvertAll(prize => new GR_DailyRewardsProductData(row.GetInt("stepId"), prize.ProductId, prize.Amount)),
        row.GetString("bundleNames") is { Length: > 0 } names ? names.Split(',', StringSplitOptions.TrimEntries) : []);
}

using Gridora.Config;
using Gridora.Rewards;

namespace Gridora.SeasonPass;

/// <summary>Builds the rank table of a season on demand.</summary>
public sealed class SeasonRanksReader : IConfigurationReader
{
    IFileParser? parser;

    /// <summary>Before <see cref="SeasonPassReader"/>, whose subscribers ask for ranks at once.</summary>
    public PrioritySortingOrder Priority => PrioritySortingOrder.VeryHigh;

    public void OnConfigFileParsed(IFileParser parser) => this.parser = parser;

    /// <summary>Returns a new table; an empty one before the first file.</summary>
    public Dictionary<int, GR_SeasonProgressionConfigData> ParseSeasonRanks(string ranksId)
    {
        var ranks = new Dictionary<int, GR_SeasonProgressionConfigData>();
        foreach (var row in parser?.GetEntries("seasonTrackRanks").Where(row => row.GetString("rankId") == ranksId) ?? [])
        {
            var isMaxRank = row.GetString("isMaxRank").Equals("yes", StringComparison.OrdinalIgnoreCase);
            ranks[row.GetInt("rank")] = new(row.GetInt("rank"), row.GetInt("points"), isMaxRank, Prizes(row, "freePrize"), Prizes(row, "premiumPrize"));
        }

        return ranks;
    }

    static List<PrizeData> Prizes(IEntryParser row, string column) => PrizeText.Read(row, column).ConvertAll(prize => new PrizeData(prize.ProductId, prize.Amount));
}

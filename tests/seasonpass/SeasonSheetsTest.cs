/*
 * Feeds one in-memory configuration sheet to the season readers and checks which rows survive, how
 * text cells become typed values and what missing cells default to.
 */
using Gridora.Config;
using Gridora.SeasonPass;
using Gridora.Tests.Core;

namespace Gridora.Tests.SeasonPass;

public sealed class SeasonSheetsTest : CoreTest
{
    static IFileParser Sheets => SpreadsheetFileParser.Read("""
        {"gameConfig": {
            "seasonTracks": [
                {"id": "a", "package": "old"}, {"id": "a", "package": "new", "upsellTiers": "10,20", "fieldGoalScorePoints": 15},
                {"id": "any", "minClientVersion": -1}, {"id": "future", "minClientVersion": 2000000000}],
            "seasonTrackRanks": [
                {"rankId": "r1", "rank": 1, "points": 100, "freePrize": "wallet(energy=30)", "premiumPrize": "wallet(hard_currency=0)"},
                {"rankId": "r2", "rank": 1, "points": 50}, {"rankId": "r1", "rank": 2, "points": 250, "isMaxRank": "YES"}]}}
        """, new())!;

    [Fact]
    public void A_later_row_wins_and_a_row_for_a_newer_client_is_skipped()
    {
        var reader = new SeasonPassReader();
        // Rows are keyed by id: "a" occurs twice and keeps only the package of the second row,
        // while "any" passes with a minimum version of -1 and "future" is left out.
        reader.OnConfigFileParsed(Sheets);

        Assert.Equal(["a", "any"], reader.Seasons.Keys);
        var (full, bare) = (reader.Seasons["a"], reader.Seasons["any"]);
        Assert.Equal(("new", ("field_goal_score_points", 15)), (full.Package, full.PointsRules[1]));
        Assert.Equal([10, 20], full.UpsellTiers);
        Assert.Equal((0, 1), (bare.UpsellTiers.Count, bare.EnergyRefillMultiplier));
    }

    [Fact]
    public void Each_ranks_id_keeps_a_table_of_its_own()
    {
        var reader = new SeasonRanksReader();
        reader.OnConfigFileParsed(Sheets);
        var (first, second) = (reader.ParseSeasonRanks("r1"), reader.ParseSeasonRanks("r2"));

        // The text "YES" reads as true and a missing cell as false.
        Assert.Equal([(100, false), (250, true)], first.Values.Select(rank => (rank.Points, rank.IsMaxRank)));
        // A prize of amount 0 is dropped rather than kept as an empty one, so "hard_currency=0"
        // yields no premium prize.
        Assert.Equal((new PrizeData("energy", 30), 0), (first[1].FreePrizes.Single(), first[1].PremiumPrizes.Count));
        Assert.Equal(50, second.Values.Single().Points);
    }
}

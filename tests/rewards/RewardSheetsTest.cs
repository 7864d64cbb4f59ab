/*
 * Feeds small hand-written config sheets to the reward readers and checks what they make of them.
 * Read wraps the rows in a config document, parses it and hands it to a new reader, which the test
 * then queries.
 */
using Gridora.Config;
using Gridora.Rewards;
using SkiaSharp;

namespace Gridora.Tests.Rewards;

public class RewardSheetsTest
{
    /// <summary>
    /// In the triple-dollar string only triple braces insert a value, so the single braces stay
    /// literal JSON. The rows are inserted without their enclosing brackets.
    /// </summary>
    static T Read<T>(string sheet, string rows) where T : IConfigurationReader, new()
    {
        var reader = new T();
        reader.OnConfigFileParsed(SpreadsheetFileParser.Read($$$"""{"gameConfig": {"{{{sheet}}}": [{{{rows}}}]}}""", new ConfigurationAbTests())!);
        return reader;
    }

    [Fact]
    public void The_next_friends_rank_is_found_whatever_the_order_of_the_rows()
    {
        var track = Read<FriendsTrackReader>("friendsTrackRanks", """
            {"rank": 3, "friends_num": 10}, {"rank": 1, "friends_num": 1, "prize": {"energy": 30, "hard_currency": 0}}, {"rank": 2, "friends_num": 5}
            """);
        // Reaching a threshold counts as passing it: 1 friend leads to rank 2 and 5 friends to
        // rank 3. Beyond the last threshold the answer stays at rank 3.
        Assert.Equal([1, 2, 3, 3, 3], new uint[] { 0, 1, 5, 10, 12 }.Select(points => track.GetFriendNextTrackReward(points).RewardRank));
        // The prize of zero hard currency is dropped.
        Assert.Equal([("energy", 30)], track.GetFriendTrackRewardByRank(1).Rewards);
    }

    [Fact]
    public void The_first_row_of_reward_links_decides_and_missing_addresses_are_built_in()
    {
        // The first row has no production address, and the one in the second row must not fill the
        // gap.
        var links = Read<RewardedLinksReader>("rewardedLinks", """{"developmentUrl": "first/"}, {"developmentUrl": "second/", "productionUrl": "second/"}""");
        Assert.Equal("first/", links.EndpointUrl_Development);
        Assert.EndsWith("/v1/", links.EndpointUrl_Production);
    }

    /// <summary>
    /// Eight digits carry the alpha last, so 80 at the end of "#FF000080" makes a half-transparent
    /// red.
    /// </summary>
    [Fact]
    public void A_login_reward_has_an_html_colour_or_is_white() => Assert.Equal(
        [SKColors.Red, SKColors.Red.WithAlpha(0x80), SKColors.White],
        Read<FacebookLoginRewardsReader>("facebook_login_rewards", """{"color": "#FF0000"}, {"color": "#FF000080"}, {"color": ""}""")
            .GetFacebookLoginRewardsData().Select(row => row.Color));
}

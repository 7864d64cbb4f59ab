/*
 * Checks how RewardsManager stores, queues and forgets rewards, and how they appear as rows on the
 * home page. The tests deliver fake rewards in two ways, by Fetch and by Push, because the manager
 * does not treat them alike in every case. They then read the manager's lists or the home page's
 * rows. The last two tests cover the pairing of match reward lines into two columns and the
 * parsing of prize texts.
 */
using Gridora.Core;
using Gridora.Home;
using Gridora.Rewards;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.MatchRewards.Types.Reward.Types.Type;
using static Gridora.Tests.Rewards.FakeRewards;
using Position = Gridora.CupRewards.Types.Position;
using TrainingType = Gridora.TrainingRewards.Types.RewardType;

namespace Gridora.Tests.Rewards;

public class RewardsManagerTest : UiTest
{
    static RewardsManager Store => Managers.Get<RewardsManager>()!;

    /// <summary>
    /// The ids of the match rows in list order, with other kinds of row left out. The home page has
    /// to be the current page, or the cast fails.
    /// </summary>
    static string Rows => string.Join(' ', ((UIMainPage)UIWrapper.CurrentPage!).osa.Data!.OfType<Gridora.Competitions.MatchData>().Select(match => match.Id));

    [Fact]
    public void Fetched_rewards_are_stored_once_and_incomplete_ones_are_skipped()
    {
        var (withoutLeague, withoutLogo) = (Match("no league"), Match("no logo"));
        withoutLeague.Match.Match.League = null;
        withoutLogo.Match.Match.Team1.Logo = null;
        var match = Match("match", 7, 0, (GameWin, "energy", 10), (GameWin, "xp", 5));
        // The match and the league reward are sent twice to show that repeats are merged. The
        // career reward has no content, and the tier reward comes by fetch.
        Fetch(match, match, withoutLeague, withoutLogo, League(1, 2, 1), League(1, 2, 1), new() { Id = "empty", Career = new() }, Training(TrainingType.TierClosed));

        // The match without a league is dropped altogether. The one without a logo keeps its
        // reward line but is missing from the uncollected matches checked next.
        Assert.Equal([2, 0, 1], new[] { "match", "no league", "no logo" }.Select(id => Store.GetMatchRewards(id, out _).Count));
        Assert.Equal("match", Assert.Single(Store.GetUncollectedMatchData()).Id);
        Assert.Equal((1, 0), (Store.UncollectedLeagueRewardsCount, Store.UncollectedCareerRewardsCount));
        // A tier reward that was fetched is not offered, while the pushed one in the next test is.
        Assert.Null(Store.GetTrainingTierClosedReward());
    }

    [Fact]
    public void A_collected_match_does_not_come_back_until_the_next_session()
    {
        Push(Match("match"));
        Push(Training(TrainingType.TierClosed));
        // From here the id counts as collected, and neither a push nor a fetch may bring it back
        // during this session.
        Store.RemoveCollectedMatchRewardFromLists("match");
        Push(Match("match"));
        Assert.False(Store.HasMatchRewards("match"));
        Fetch(Match("match"));
        Assert.Empty(Store.GetUncollectedMatchData());

        // The new session forgets which matches were collected, so the same fetch works again. The
        // tier reward pushed earlier survives the change.
        FakeServer.Session(FakeServer.Juno);
        Fetch(Match("match"));
        Assert.Single(Store.GetUncollectedMatchData());
        Assert.NotNull(Store.GetTrainingTierClosedReward());
    }

    [Fact]
    public void A_match_with_a_reward_has_exactly_one_row_on_the_home_page()
    {
        FakeSeason.Session(FakeSeason.Own);
        UIWrapper.OpenPage<UIMainPage>();
        // "paid", "listed" and "pushed" are known both as results and through rewards, which must
        // not give two rows. "old" has a reward but no result.
        FakeServer.Matches(FakeSeason.Result("paid"), FakeSeason.Result("listed"), FakeSeason.Result("pushed"), FakeSeason.Match("next", -1));
        Fetch(Match("old"), Match("listed"), Match("paid"));
        Push(Match("pushed"));
        Reply("for paid");
        // The collected "paid" keeps its row here because the server still lists the match.
        Assert.Equal("next pushed listed paid old", Rows);

        // Now rewards alone keep the past matches on the page, so "paid" disappears and the three
        // uncollected ones stay. Joining another club does not remove them either.
        FakeServer.Matches(FakeSeason.Match("next", -1));
        Assert.Equal("next pushed listed old", Rows);
        FakeSeason.Joined(FakeSeason.Team(FakeSeason.Other));
        Assert.Equal(["pushed", "listed", "old"], Store.GetUncollectedMatchData().Select(match => match.Id));
    }

    [Fact]
    public void A_cup_reward_is_queued_unless_its_match_reward_is_open()
    {
        // The match popup queues every match, also those of the league.
        Store.AddCupRewardToBeCollected((LeagueId, "league match"));
        // The cup reward for "open" is held back because that match has its own uncollected
        // reward. The league entry was queued earlier, but no cup reward was delivered for it, so
        // "free" is the first answer.
        Fetch(Match("open"), Cup(Position.Quarter, "open", LeagueId), Cup(Position.First, "free"));
        Assert.Equal("free", Store.GetFirstQueuedCupReward()?.MatchId);
        Store.RemoveCollectedCupRewardFromList((CupId, "free"));
        // With "free" gone, neither "open" nor the league entry may turn up.
        Assert.Null(Store.GetFirstQueuedCupReward());
    }

    [Fact]
    public void Match_lines_are_paired_by_type_with_the_special_product_last()
    {
        // The xp and season point lines are there to be left out of the columns.
        var reward = Match("match", 7, 0,
            (GameWin, "energy", 1), (Touchdown, "energy", 2), (GameWin, "hard_currency", 4), (GameWin, "xp", 5),
            (Touchdown, "season_track_points", 6), (Division, "xp", 0), (Division, "energy", 7), (Division, "hard_currency", 8));
        Push(reward);
        // Reversing the lines shows that the result does not depend on their order: the rows still
        // run win, touchdown, division.
        var rows = PairedMatchRewards.Pair(Store.GetMatchRewards("match", out _).AsEnumerable().Reverse());
        // A win puts energy 1 before hard currency 4, but a division puts hard currency 8 before
        // energy 7. A single product goes to the second column; the missing first amount prints as
        // nothing, hence the two spaces after "reward_touchdown".
        Assert.Equal(
            ["reward_win 1 4", "reward_touchdown  2", "reward_division 8 7"],
            rows.Select(row => $"{row.FirstReward.RewardName} {row.Columns.First?.Amount} {row.Columns.Second.Amount}"));
    }

    /// <summary>
    /// The wallet wrapper is optional, and spaces and a trailing comma are ignored. Zero, negative
    /// and unreadable amounts are dropped. In "xp=1=2" the text after the second equals sign does
    /// not count, which leaves 1.
    /// </summary>
    [Theory]
    [InlineData("wallet(hard_currency=50, energy = 20,xp=0)", "hard_currency 50, energy 20")]
    [InlineData("wallet(energy=-3,energy=4,)", "energy 4")]
    [InlineData("xp=1=2,gold=many", "xp 1")]
    [InlineData("wallet()", "")]
    public void Prize_texts_keep_only_positive_amounts(string text, string prizes) =>
        Assert.Equal(prizes, string.Join(", ", PrizeText.RewardSplitter(text).Select(prize => $"{prize.ProductId} {prize.Amount}")));
}

/*
 * Covers the daily calendar where a claim, a connection, the configuration or the art does not go
 * to plan. Each test starts its own game host, sets the server's state or a fault through the
 * switchboard, and then restarts or re-enters the home page, since that is when the calendar
 * opens. Some tests skip the server and set the manager's latest data directly, to give the client
 * a state that it can't match. Results are read from the tiles, the wallet or the server's record.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Tests.Session;
using Gridora.Ui;
using static Gridora.Tests.Rewards.DailyRewardsSession;

namespace Gridora.Tests.Rewards;

[Collection("host")]
public sealed class DailyRewardsTest
{
    /// <summary>
    /// The number limits the wait for the home page. A refusal is an answer and leads home within a
    /// second; an ignored claim has none, so the client has to give up by itself first.
    /// </summary>
    [Theory]
    [InlineData("Refuse", 1)]
    [InlineData("Ignore", 11)]
    public void A_claim_that_is_not_paid_leads_home_without_a_celebration(string fault, float seconds)
    {
        using var game = new GameHost();
        var page = RestartIntoCalendar(game);
        var flights = 0;
        // Counts the starts of the currency animation, which must stay at zero when nothing was
        // paid.
        Managers.Get<CurrencyFeedbackManager>()!.OnAddCurrencyStart += () => flights++;
        game.Switchboard($"daily-claim?next={fault}");
        game.Click("collect_label");
        game.WaitFor<UIMainPage>(seconds);
        Assert.Equal((0, UIDailyRewardTile.RewardType.Claimable), (flights, page.tiles[0].State));
    }

    [Fact]
    public void A_claim_that_is_paid_after_the_calendar_has_closed_is_counted_in_the_header()
    {
        using var game = new GameHost();
        game.Switchboard($"daily?player={game.PlayerId}&cooldown=0&step=2");
        var gold = Gold(game);
        // Sent straight through the manager while no calendar is open, so the header has to pick
        // up the payment without the page's help.
        Managers.Get<GR_DailyRewardsManager>()!.Manager.SendDailyRewardsClaimRequest();
        game.Pass(3);
        Assert.True(PlayerData.UserWallet.HardCurrency > gold);
        Assert.Equal($"{PlayerData.UserWallet.HardCurrency}", game.Text("UIHeader/gold"));
    }

    [Fact]
    public void After_a_reconnection_the_calendar_waits_for_the_next_home_page_and_the_last_day_pays_all_its_prizes()
    {
        using var game = new GameHost();
        // The cooldown of 30 runs out during the minute in the background, so day 7 becomes
        // claimable only once the game has resumed.
        game.Switchboard($"daily?player={game.PlayerId}&cooldown=30&step=7");
        game.Minimise();
        game.Skip(TimeSpan.FromMinutes(1));
        game.Resume();
        game.PassUntil(() => Managers.Get<GR_DailyRewardsManager>()!.Manager.CurrentStatus is { IsClaimable: true });
        // Time for a calendar to open wrongly over the current home page.
        game.Pass(1);
        Assert.IsType<UIMainPage>(UIWrapper.CurrentPage);

        // Leaving for another page and returning counts as a new visit home, which is what opens
        // the calendar.
        UIWrapper.OpenPage<Gridora.Login.UILoginPage>();
        UIWrapper.OpenPage<UIMainPage>();
        var page = game.WaitFor<UIDailyRewardsPage>(2);
        Assert.Equal(["hard_currency", "xp", "energy"], page.tiles[6].slots.Select(slot => slot.Prize.Id));
        var gold = Gold(game);
        game.PassUntil(() => HasAllArt(page));
        // Escape does not forfeit the prize: the tile must turn to Collected and the gold must
        // arrive.
        game.PressEscape();
        game.PassUntil(() => page.tiles[6].State == UIDailyRewardTile.RewardType.Collected, 2);
        Assert.True(Gold(game) >= gold + 25);
    }

    [Fact]
    public void The_next_days_prize_is_offered_to_a_game_that_stays_open()
    {
        using var game = new GameHost();
        RestartIntoCalendar(game);
        game.Click("collect_label");
        game.WaitFor<UIMainPage>();
        // As long as the cooldown after a claim, so day 2 is due without a restart.
        game.Sleep(TimeSpan.FromHours(12));
        game.Pass(1);

        // The calendar opens on entering the home page, so the test goes away and comes back.
        game.Click("UIFooter/competitions");
        game.Click("UIFooter/home");
        var page = game.WaitFor<UIDailyRewardsPage>(2);
        Assert.Equal(UIDailyRewardTile.RewardType.Claimable, page.tiles[1].State);
    }

    [Fact]
    public void A_set_with_more_days_than_tiles_goes_on_in_the_last_tile()
    {
        using var game = new GameHost();
        game.PublishSheet("dailyRewards", rows =>
        {
            // Day 8 is made from a copy of the second row, with 4 gold as a prize that can be told
            // apart.
            var day = rows[1]!.DeepClone();
            (day["stepId"], day["rewards"]) = (8, "wallet(hard_currency=4)");
            rows.Insert(7, day);
        });
        // The client must have the longer set before the server puts the player on step 8.
        game.PassUntil(() => Managers.Get<GR_DailyRewardsManager>()!.Manager.ConfigDataDict[1].Count == 8);
        game.Switchboard($"daily?player={game.PlayerId}&cooldown=0&step=8");
        var page = RestartIntoCalendar(game);
        // The seventh tile stands for day 8 here, and further down its state is read as tiles[6].
        Assert.Equal("Day 8 The big one +4", game.Text("day7"));
        var gold = Gold(game);
        game.Click("collect_label");
        game.WaitFor<UIMainPage>(3);
        Assert.Equal((gold + 4, UIDailyRewardTile.RewardType.Collected), (Gold(game), page.tiles[6].State));
    }

    [Fact]
    public void A_set_that_the_client_does_not_know_leads_home()
    {
        using var game = new GameHost();
        // Set 99 is not in the client's configuration, so there is no calendar to show and the
        // login flow must go on to the home page.
        Managers.Get<GR_DailyRewardsManager>()!.LatestData = new() { State = new() { Set = 99, Step = 1 } };
        UIWrapper.OpenPage<Gridora.Login.UILoginPage>();
        Managers.Get<ILoginFlowEvents>()!.ResolveFlow!();
        game.WaitFor<UIMainPage>(2);
    }

    [Fact]
    public void A_login_that_takes_a_second_connection_still_opens_the_calendar()
    {
        using var game = new GameHost();
        game.Switchboard($"daily?player={game.PlayerId}&cooldown=0");
        game.RestartGame();
        // A player id shows that the login is under way; the connection is dropped at that point,
        // before the calendar has opened.
        game.PassUntil(() => game.PlayerId.Length > 0);
        game.DropConnection();
        game.WaitFor<UIDailyRewardsPage>(5);
    }

    [Fact]
    public void A_day_that_the_client_does_not_know_yet_is_no_dead_end()
    {
        using var game = new GameHost();
        // The set is known but step 8 lies past its last day. The page still opens, and Escape
        // must lead out of it.
        Managers.Get<GR_DailyRewardsManager>()!.LatestData = new() { State = new() { Set = 1, Step = 8 } };
        UIWrapper.OpenPage<Gridora.Login.UILoginPage>();
        Managers.Get<ILoginFlowEvents>()!.ResolveFlow!();
        game.WaitFor<UIDailyRewardsPage>(2);
        game.PressEscape();
        game.WaitFor<UIMainPage>(2);
    }

    [Theory]
    [InlineData("NotFound")]
    [InlineData("Error")]
    [InlineData("Truncate")]
    public void The_cached_art_shows_however_the_content_server_fails(string fault)
    {
        using var game = new GameHost();
        // The cache has to be complete before the fault is set, or missing art would be the
        // download's doing.
        game.PassUntil(() => DailyRewardsDownloadManager.Get()!.GetDownloadsProgress() == 100);
        game.Switchboard($"bundles?fault={fault}");
        var page = RestartIntoCalendar(game);
        game.PassUntil(() => HasAllArt(page), 3);
    }

    [Fact]
    public void Without_any_art_the_prize_can_be_claimed_and_the_next_start_fetches_the_art()
    {
        using var game = new GameHost();
        // The fault comes before the deletion, so nothing can be fetched again in between.
        game.Switchboard("bundles?fault=Error");
        Directory.Delete(Path.Combine(Files.Data, "AssetBundles"), true);
        var page = RestartIntoCalendar(game);
        Assert.False(HasAllArt(page));
        game.Click("day1");
        game.WaitFor<UIMainPage>(3);

        game.Switchboard("bundles?fault=None");
        page = RestartIntoCalendar(game);
        game.PassUntil(() => HasAllArt(page), 3);
    }

    /// <summary>
    /// After a short failure the client must recover by its own retries. After 120 seconds the case
    /// drops the connection, and the reconnection must start the downloads again.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(120, true)]
    public void Art_that_a_failing_server_holds_back_needs_no_restart(float seconds, bool reconnects)
    {
        using var game = new GameHost(new() { SignIn = false });
        game.Switchboard("bundles?fault=NotFound");
        Directory.Delete(Path.Combine(Files.Data, "AssetBundles"), true);
        game.RestartGame();
        game.SignIn();
        game.Pass(seconds);
        game.Switchboard("bundles?fault=None");
        if (reconnects)
            game.DropConnection();
        game.PassUntil(() => DailyRewardsDownloadManager.Get()!.IsBundleInRam("daily_small"), 5);
    }

    /// <summary>
    /// Requests made while the manifest is still being retried must not be lost when that set-up
    /// finally succeeds.
    /// </summary>
    [Fact]
    public void A_set_up_that_is_retried_after_the_login_keeps_the_requests()
    {
        using var game = new GameHost(new() { SignIn = false });
        game.Switchboard("bundles?fault=NotFound");
        Directory.Delete(Path.Combine(Files.Data, "AssetBundles"), true);
        game.RestartGame();
        var art = DailyRewardsDownloadManager.Get()!;
        // Waits for the moment when a retry is running although the bundle is already known; only
        // then is the server healed.
        game.PassUntil(() => art.ManifestReinitializationIsInProgress && art.BundleExists("daily_small"));
        game.Switchboard("bundles?fault=None");
        game.Pass(3);
        // Three seconds with a working server are not enough: the downloads become ready only with
        // the sign-in.
        Assert.False(art.IsReady());
        game.SignIn();
        game.PassUntil(() => art.IsBundleInRam("daily_small"), 3);
    }
}

/*
 * Runs one season as a player meets it: earning points in a match, claiming a free prize, buying
 * the gold pass and passing through the extension into the next season. Play calls these stages in
 * a fixed order, and each starts from the page, points and purchases the one before it left
 * behind. Server records are read through OnServer and compared with what the client shows.
 */
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.SeasonPass;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;
using static Gridora.Tests.SeasonPass.FakeSeasonPass;

namespace Gridora.Tests.SeasonPass;

/// <summary>A season from the first points to the start of the next one.</summary>
public sealed class SeasonPassSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        game.PassUntil(() => game.Shows("Season/Progress"));
        // Checks the type of the picture, so art that is present but was not loaded as Pixels
        // fails here.
        Assert.IsType<Pixels>(Manager.GetBundleData()!.MenuImg!.Picture);
        Assert.IsType<Pixels>(Manager.GetBundleData()!.SharedData!.GetSharedSpriteData("energy", 20)!.Icon!.Picture);
        Assert.Equal("0/20", game.Text("Season/Progress"));
        game.Checkpoint("home");
        WinMatch(game);
        ClaimFirstPrize(game);
        BuyGoldPass(game);
        ChangeSeason(game);
    }

    static PassProgress Progress(GameHost game) => game.OnServer(world => PassProgress.Of(world, world.Records.Get<Gridora.Server.Player>(game.PlayerId)));

    static void WinMatch(GameHost game)
    {
        var id = game.OnServer(world => world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!);
        // Leaves eight seconds of the match, enough to contribute to its last play before the end.
        game.Skip(game.OnServer(world => world.Records.Get<Match>(id).End - world.Now) - TimeSpan.FromSeconds(8));
        game.OnServer(world =>
        {
            // The contribution has to be accepted while the match runs. Setting both scores to 0
            // afterwards takes earlier points out of the result.
            var match = Matches.Read(world, id)!;
            Assert.True(Matches.Contribute(world, world.Records.Get<Gridora.Server.Player>(game.PlayerId), id, match.Plays[^1].Id, 5000));
            (match.HomeScore, match.AwayScore) = (0, 0);
        });
        game.Click("UIMainPage/live/button");
        game.WaitFor<UIMatchRewardPopup>();
        game.Checkpoint("match-reward");
        Assert.True(game.CanClick("match_reward_pass_unlock"));
        game.Click("UIMatchRewardPopup/collect_label");
        game.WaitFor<UIMainPage>();
        // Staying below 120, where rank 3 is passed, keeps item_27 for BuyGoldPass. Its 150 extra
        // points give at least 190, which is enough for that rank whatever was earned here.
        Assert.InRange(Progress(game).Points, 40, 119);
        Assert.Equal(Progress(game).Points, Manager.ActualProgressionData.Points);

        // The bar is watched through the page object, because it fills over time after the page
        // has opened.
        var bar = ((UIMainPage)UIWrapper.CurrentPage!).seasonPassBanner.progressBar;
        game.PassUntil(() => bar.FillValue > 0.1f, 3);
        Assert.True(game.Shows("Season/Progress"));
        game.Checkpoint("banner-fills");
        game.PassUntil(() => game.Shows("season_prizes_waiting"), 2);
        // Nothing has been claimed yet, so the banner must offer the first free prize of the
        // lowest rank.
        var waiting = Manager.GetConfigurationData()!.Progression.Values.MinBy(rank => rank.Rank)!.FreePrizes[0];
        Assert.Equal($"+{waiting.Amount}", game.Text("Season/Next prize"));
        game.Checkpoint("banner-prizes");
    }

    static void ClaimFirstPrize(GameHost game)
    {
        game.Click("Top/Season");
        game.WaitFor<UISeasonSummaryPopup>();
        game.Checkpoint("welcome");
        Assert.True(Manager.RankUp);
        game.Click("UISeasonSummaryPopup/menu_ok");
        game.PassUntil(() => game.Shows("season_rank_up"), 3);
        // Input is blocked while the rank-up plays, so the claim below has to wait until it has
        // gone.
        Assert.False(game.CanClick("infoButton"));
        game.Checkpoint("rank-up");
        game.PassUntil(() => !game.Shows("season_rank_up"), 4);
        game.Checkpoint("claimable");

        // Read before the claim, so the check measures the prize itself, 20 energy, whatever the
        // match left in the wallet.
        var energy = PlayerData.UserWallet.Energy;
        game.Click("item_29");
        game.Checkpoint("collect");
        game.Click("UISeasonPassCollectPopup/collect_label");
        game.PassUntil(() => UIWrapper.CurrentPopup is null, 3);
        Assert.Equal(energy + 20, PlayerData.UserWallet.Energy);
        Assert.True(game.Shows("item_29/Check"));
        // The row can no longer be clicked, so the prize cannot be collected twice from here.
        Assert.False(game.CanClick("item_29"));
    }

    static void BuyGoldPass(GameHost game)
    {
        game.Click("backButton");
        game.Switchboard($"pass-points?player={game.PlayerId}&points=150");
        game.Click("Top/Season");
        game.WaitFor<UISeasonPassPage>();
        // Rank 2 holds a gold prize, which stays locked until the purchase below and is claimed at
        // the end of this method.
        Assert.True(game.Shows("item_28/Lock"));

        // The third rank is followed by the offer.
        game.Click("item_27");
        game.Click("UISeasonPassCollectPopup/collect_label");
        game.WaitFor<UISeasonUpsellingPopup>(4);
        game.Checkpoint("offer");
        game.Click("UISeasonUpsellingPopup/Buy");
        game.Click("store_approve");
        game.PassUntil(() => game.Shows("season_gold_unlocked"), 5);
        game.Checkpoint("gold-unlocks");
        game.PassUntil(() => !game.Shows("season_gold_unlocked"), 4);
        game.Checkpoint("gold-rows");
        // Its amount would seem to grow with the player's level.
        Assert.Equal("Experience", game.Text("item_27/quantity"));
        Assert.False(game.Shows("season_unlock"));

        // Taken after the purchase, so the difference of 10 comes from the prize alone.
        var gold = PlayerData.UserWallet.HardCurrency;
        game.Click("item_28");
        game.Click("UISeasonPassCollectPopup/collect_label");
        game.PassUntil(() => UIWrapper.CurrentPopup is null, 3);
        Assert.Equal(gold + 10, PlayerData.UserWallet.HardCurrency);
    }

    static void ChangeSeason(GameHost game)
    {
        // Cuts the current phase to two seconds. The first call ends the active season and starts
        // the extension, and the second ends the extension.
        game.Switchboard("pass-time?seconds=2");
        game.PassUntil(() => game.Shows("season_page_description_claim"), 6);
        game.Checkpoint("extended");
        Assert.False(game.Shows("season_points_to_go"));
        game.Switchboard("pass-time?seconds=2");
        game.Pass(6);
        Assert.True(game.Shows("season_expired"));
        // The open page stays on the expired season, and the next one appears after the player has
        // gone back.
        Assert.Equal("1", Manager.SeasonId);

        game.Click("backButton");
        game.Checkpoint("coming");
        game.PassUntil(() => game.Shows("season_name_frost"), 6);
        game.Pass(1.5f);
        game.Checkpoint("next-season");
        // The gold pass and the points belong to one season, so both start afresh with the second.
        Assert.Equal(("2", false, "0/20"), (Manager.SeasonId, Manager.IsPremiumUser, game.Text("Season/Progress")));
    }
}

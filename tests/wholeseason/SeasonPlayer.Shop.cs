/*
 * Buys and claims things as a player would, and checks the server's balance or pass progress
 * around each purchase. Real-money purchases go through PayInStore, which approves the store's
 * sheet and then takes the goods, while purchases with gold need TakeGoods alone. ClaimPassPrize
 * and BuyGoldPass end in ClaimPrize, for the free and the gold track.
 */
using Gridora.Promotions;
using Gridora.SeasonPass;
using Gridora.Server;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Tests.WholeSeason;

// The shop, offers and the season pass.
sealed partial class SeasonPlayer
{
    PassProgress Pass => game.OnServer(world => PassProgress.Of(world, world.Records.Get<Gridora.Server.Player>(game.PlayerId)));

    /// <summary>
    /// Read from the server on each use, so a step must copy it before a purchase to compare.
    /// </summary>
    uint Gold => Account.Goods[Products.Gold];

    public void Shop()
    {
        var gold = Gold;
        game.Click("UIHeader/gold/More");
        game.Click("free_gold/Collect");
        Assert.True(Gold > gold);

        gold = Gold;
        game.Click("gold_small/Buy");
        PayInStore();
        Assert.True(Gold > gold);
        GoHome();

        (gold, var energy) = (Gold, Account.Goods[Products.Energy]);
        game.Click("UIHeader/energy/More");
        game.Click("energy_medium/Buy");
        TakeGoods();
        Assert.True(Gold < gold && Account.Goods[Products.Energy] > energy);
    }

    /// <summary>An offer opens only when the player rests on the home page.</summary>
    public void SeeFirstOffer() => game.PassUntil(() => interruptions.HasAnswered<UIPromoPopup>(), atMost: 10);

    public void BuyOffer()
    {
        var gold = Gold;
        // The carousel shows it in turn, and it must have come to rest.
        const string Buy = "UIMainPage/StarterPackBanner/Buy";
        // Waits for the banner to leave first and then to return, so that the click falls at the
        // start of its turn and not just as it moves away.
        game.PassUntil(() => !game.CanClick(Buy));
        game.PassUntil(() => game.CanClick(Buy));
        game.Pass(1.5f);
        game.Click(Buy);
        PayInStore();
        Assert.True(Gold > gold);
        Assert.False(GR_PromoManager.Instance!.IsOfferActive("StarterPack"));
    }

    public void ClaimPassPrize()
    {
        // Client and server must agree on the points before a prize is claimed.
        Assert.Equal(Pass.Points, GR_SeasonManager.Get()!.ActualProgressionData.Points);
        game.Click("Top/Season");
        game.Click("UISeasonSummaryPopup/menu_ok");
        ClaimPrize(PrizeType.FREE);
    }

    public void BuyGoldPass()
    {
        game.Click("Top/Season");
        game.Click("season_unlock");
        game.Click("UISeasonUpsellingPopup/Buy");
        game.Click("store_approve");
        game.PassUntil(() => game.Shows("season_gold_unlocked"), atMost: 5);
        // The unlock notice must come and go before the pass page can be used.
        game.PassUntil(() => !game.Shows("season_gold_unlocked"), atMost: 5);
        Assert.Equal(1, Pass.GoldPasses);
        ClaimPrize(PrizeType.PREMIUM1);
    }

    /// <summary>Claims the lowest prize of a track.</summary>
    void ClaimPrize(PrizeType track)
    {
        var list = game.WaitFor<UISeasonPassPage>().listAdapter;
        game.PassUntil(() => game.CanClick("infoButton"));
        // The lowest prize is the last row of its track: with the track at rows 0, 4 and 9, row 9
        // is taken. Last throws if the track shows no prize.
        var (row, claimed) = (Enumerable.Range(0, list.Data!.Count).Last(index => list.RankAt(index)?.Shown.Type == track), Pass.Claimed.Count);
        game.ScrollTo("Ranks/List", $"item_{row}");
        game.Click($"item_{row}");
        game.Click("UISeasonPassCollectPopup/collect_label");
        game.PassUntil(() => UIWrapper.CurrentPopup is not UISeasonPassCollectPopup, atMost: 5);
        Assert.Equal(claimed + 1, Pass.Claimed.Count);
        game.Checkpoint($"{track}-prize");
    }

    void PayInStore()
    {
        game.Click("store_approve");
        TakeGoods();
    }

    void TakeGoods()
    {
        // Keeps this very popup, so the wait ends when it closes even if another one opens after
        // it.
        var popup = game.WaitFor<UIAcquisitionPopup>();
        game.Click("UIAcquisitionPopup/confirmButton");
        game.PassUntil(() => !popup.IsActive, atMost: 10);
    }
}

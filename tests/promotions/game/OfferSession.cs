using Gridora.Home;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Shop;
using Gridora.Tests.Login;
using Gridora.Tests.Session;
using Gridora.Tests.Shop;
using Gridora.Ui;

namespace Gridora.Tests.Promotions;

/// <summary>The starter offer from its popup to its purchase, across a reconnection, a restart and a change of account.</summary>
public sealed class OfferSession : SessionScript
{
    protected override GameHostOptions Options => new() { Offers = true };

    static bool IsActive(string offerId) => GR_PromoManager.Instance!.IsOfferActive(offerId);

    protected override void Play(GameHost game)
    {
        game.WaitFor<UIPromoPopup>(10);
        game.Checkpoint("popup");
        Assert.Equal(("120", "500", "-50%"), (game.Text("Goods 0"), game.Text("Goods 1"), game.Text("UIPromoPopup/Discount")));
        int SecondsLeft() => game.Text("UIPromoPopup/Timer").Split(':').Aggregate(0, (total, part) => total * 60 + int.Parse(part));
        var left = SecondsLeft();
        game.Pass(2);
        Assert.Equal(left - 2, SecondsLeft());
        game.Click("UIPromoPopup/Close");
        game.Checkpoint("home");
        // The starter pack, the gold sale and the free gold.
        Assert.Equal("3", game.Text("UIHeader/Offers badge"));
        Assert.True(game.CanClick("UIMainPage/StarterPackBanner/Buy"));

        // Offers that arrive after the rows shorten the list, which must not push the season's banner under the header.
        var (home, offers) = (game.WaitFor<UIMainPage>(), Gridora.Engine.World.Find<UIMainPageOfferSection>()!);
        offers.CollapseSection();
        game.Pass(0.1f);
        home.RefreshRows();
        offers.ShowSection();
        game.Pass(0.1f);
        Assert.Equal(1, home.CurrentScrollerPosition);

        // The carousel moves on by itself, and the sale leads to the product that it replaces.
        game.PassUntil(() => game.CanClick("GoldSaleBanner/Buy"), 10);
        game.Pass(2);
        game.Click("GoldSaleBanner/Buy");
        Assert.Equal(UIShopPopup.GoldTab, game.WaitFor<UIShopPopup>().TabsHandler.SelectedTabIndex);
        game.Checkpoint("shop");
        Assert.StartsWith("480", game.Text("gold_large/Amounts"));
        Assert.True(game.CanClick("UIShopPopup/StarterPackBanner/Buy"));
        game.Click("UIShopPopup/Close");

        // Coming home again asks for the popup, which has to wait out its ten minutes.
        GR_PromoEvents.TriggerMainPageEnterEvent();
        game.Skip(TimeSpan.FromMinutes(1));
        game.Pass(2);
        Assert.IsNotType<UIPromoPopup>(UIWrapper.CurrentPopup);

        game.StopServer();
        game.WaitFor<UIWaitingForReconnectionPopup>();
        game.StartServer();
        game.PassUntil(() => UIWrapper.CurrentPopup is null && game.CanClick("UIMainPage/StarterPackBanner/Buy"));
        var gold = PlayerData.UserWallet.HardCurrency;
        game.Pass(1.5f);
        game.Click("UIMainPage/StarterPackBanner/Buy");
        game.Click("store_cancel");
        ShopSession.ExpectMessage(game, "purchase_aborted");
        Assert.True(IsActive("StarterPack"));

        game.PassUntil(() => game.CanClick("UIMainPage/StarterPackBanner/Buy"));
        game.Click("UIMainPage/StarterPackBanner/Buy");
        game.Click("store_approve");
        game.WaitFor<UIAcquisitionPopup>();
        game.Checkpoint("bought");
        Assert.True(PlayerData.UserWallet.HardCurrency >= gold + 120);
        Assert.False(IsActive("StarterPack") || game.Shows("StarterPackBanner"));

        game.RestartGame();
        game.WaitFor<UIMainPage>();
        game.PassUntil(() => game.Shows("GoldSaleBanner"));
        game.Checkpoint("restarted");
        Assert.False(IsActive("StarterPack"));

        var buyer = game.PlayerId;
        AccountsSession.SignInSocial(game);
        AccountsSession.ClickSetting(game, "options_logout");
        game.SignIn();
        game.WaitFor<UIPromoPopup>();
        Assert.NotEqual(buyer, game.PlayerId);
    }
}

using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rules;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Promotions;

[Collection("host")]
public sealed class OfferDeliveryTest
{
    [Fact]
    public void Bad_campaign_data_costs_only_its_own_offers()
    {
        var folder = Directory.CreateTempSubdirectory("campaigns-");
        foreach (var name in new[] { "welcome", "gold_sale", "starter_pack" })
        {
            var campaign = File.ReadAllText(Path.Combine(Files.Shipped, "campaigns", name + ".json"));
            File.WriteAllText(Path.Combine(folder.FullName, name + ".json"), campaign.Replace("\"xp\"", "\"no such goods\""));
        }

        using var game = new GameHost(new() { Offers = true, CampaignFolder = folder.FullName, SignIn = false });
        game.AllowError("gold_sale");
        game.Switchboard("bundles?fault=Truncate&prefix=gold_sale");
        game.SignIn();

        // The starter pack needs the queued events, which a campaign that never loads must not hold back.
        game.PassUntil(() => GR_PromoManager.Instance!.IsOfferActive("StarterPack"), 300);
        game.PassUntil(() => game.CanClick("WelcomeNewsBanner/Buy"));
        Assert.False(game.Shows("StarterPackBanner") || game.Shows("GoldSaleBanner") || UIWrapper.CurrentPopup is UIPromoPopup);

        var list = UIWrapper.CurrentPage is UIMainPage home ? home.osa.Rect : throw new InvalidOperationException();
        var height = list.Height;
        game.Click("WelcomeNewsBanner/Buy");
        Assert.False(game.Shows("Banners"));
        Assert.True(list.Height > height);
        folder.Delete(true);
    }

    [Fact]
    public void No_offer_starts_during_the_tutorial()
    {
        using var game = new GameHost(new() { Offers = true, Tutorial = true, SignIn = false, PaintsEveryFrame = false });
        game.Click("login_guest");
        game.Click("guest_continue");
        game.PassUntil(() => PromoManager.DeliveryDelegate!.AreConfigurationsLoaded);
        game.Pass(2);
        Assert.NotEmpty(PromoSystem.Instance.Offers);
        Assert.Empty(PromoManager.GetActiveOfferIds());
    }

    [Fact]
    public void A_triggered_offer_skips_the_cooldown_and_is_bought_with_gold()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<UIPromoPopup>();
        game.PressEscape();
        game.Skip(TimeSpan.FromSeconds(120));
        game.Click("UIFooter/Play");
        game.PassUntil(() => game.CanClick("1st play/Join"));
        game.Click("1st play/Join");
        game.WaitFor<UISlotsPage>();
        var before = PlayerData.UserWallet;

        GR_PromoEvents.TriggerStartEvent("OutOfEnergy");
        game.WaitFor<UIPromoPopup>(5);
        game.Click("OutOfEnergyPopup/Buy");
        var goods = game.WaitFor<UIAcquisitionPopup>();
        Assert.Equal((before.HardCurrency - 5, before.Energy + 100), (PlayerData.UserWallet.HardCurrency, PlayerData.UserWallet.Energy));
        Assert.Equal([goods], UIWrapper.PopupSystem!.ActivePopups);

        // Back on the home page, the starter pack returns only when ten minutes have passed since that popup.
        UIWrapper.OpenPage<UIMainPage>();
        game.Skip(TimeSpan.FromMinutes(9));
        game.Pass(2);
        Assert.Null(UIWrapper.CurrentPopup);
        game.Skip(TimeSpan.FromMinutes(1));
        game.WaitFor<UIPromoPopup>(5);
    }

    [Fact]
    public void A_bought_pack_is_marked_and_the_tab_goes_with_its_offer()
    {
        using var game = new GameHost(new() { Offers = true });
        game.WaitFor<UIPromoPopup>();
        game.PressEscape();
        var rules = GR_RuledActions.Instance!;
        rules.SetupRulesDictionary([]);
        GR_PromoEvents.TriggerResetEvent("EarlySeasonPacks");
        var store = rules.SuperBallPacksPersistence;
        store.InitializeData(5);
        store.SetPromoAsActive();
        GR_PromoEvents.TriggerStartEvent("SuperBallPacks");
        game.Pass(1);

        game.Click("UIHeader/gold/More");
        game.Click("shop_packs");
        game.Checkpoint("packs");
        Assert.NotEqual("00:00:00", game.Text("SuperBallPacksTab/Timer"));
        Assert.True(game.CanClick("Elite/Buy"));
        store.SetProductAsBought(PromoPacksOfferProductType.Elite);
        game.Pass(0.1f);
        Assert.True(game.Shows("offer_bought"));

        GR_PromoEvents.TriggerResetEvent("SuperBallPacks");
        game.Pass(0.1f);
        Assert.False(game.Shows("shop_packs"));
        Assert.Equal(UIShopPopup.EnergyTab, game.WaitFor<UIShopPopup>().TabsHandler.SelectedTabIndex);
    }
}

/*
 * Puts offers through restarts, lost connections, lost replies and kills, and checks that
 * purchases and offer states survive them correctly. Start writes a small campaign into the test's
 * folder and opens a game on it; tests that need the shipped offers create the host themselves.
 * Faults are set through the switchboard before the purchase they should hit. Where a test expects
 * something to be absent, it first waits for a sign that the game has caught up.
 */
using Gridora.Engine;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rules;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Tests.Shop;
using Gridora.Ui;

namespace Gridora.Tests.Promotions;

/// <summary>Campaigns that meet a restart, a lost connection or bad data.</summary>
[Collection("host")]
public sealed class OfferFaultsTest : IDisposable
{
    const string Banner = """
        {"Layout": "Banner", "Title": "offer_show", "Text": "offer_show", "Sky": ["#000", "#111", "#222"],
         "Items": [{"ActionId": "buy", "PurchaseId": "gold_small", "Goods": ["hard_currency"]}]}
        """;

    /// <summary>
    /// One purchase reaches the limit and ends the offer, so whether "Once" is still active tells
    /// whether a purchase was counted. Start replaces BANNER with the visual above.
    /// </summary>
    const string OneTimeOffer = """
        {"Offers": {"Once": {
          "IsAuto": true, "DisplayConfigs": [{"Type": {"LayoutType": 80}, "AssetPath": "Offers/OnceBanner.layout"}],
          "ActionConfigs": [{"ActionId": "buy", "MethodName": "Purchase", "Parameter": "gold_small", "ActionLimit": 1, "LimitKillsOffer": true}]}},
         "Visuals": {"Offers/OnceBanner.layout": BANNER}}
        """;

    /// <summary>
    /// xUnit creates a new instance for each test, so no campaign file carries over to another
    /// test.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("campaigns-");

    public void Dispose() => folder.Delete(true);

    /// <summary>
    /// Leaves a payment pending and restarts past its waiting time. The late purchase must still
    /// reach the limit and end the offer.
    /// </summary>
    [Fact]
    public void A_purchase_that_completes_after_a_restart_counts_on_its_offer()
    {
        using var game = Start(OneTimeOffer);
        game.PassUntil(() => game.CanClick("OnceBanner/Buy"));
        game.Click("OnceBanner/Buy");
        game.Click("store_pending");
        ShopSession.ExpectMessage(game, "purchase_pending");
        game.RestartGame(TimeSpan.FromSeconds(BillingService.PendingSeconds + 10));
        ShopSession.Collect(game, "+40", 30);
        game.Pass(2);
        Assert.Empty(PromoManager.GetActiveOfferIds());
        Assert.False(game.Shows("OnceBanner"));
    }

    /// <summary>
    /// Restarts with the store dialog open, so the offer's purchase is never approved, then buys
    /// the same product from the shop. The offer must not claim that purchase.
    /// </summary>
    [Fact]
    public void A_payment_that_was_broken_off_does_not_count_a_later_purchase_on_its_offer()
    {
        using var game = Start(OneTimeOffer);
        game.PassUntil(() => game.CanClick("OnceBanner/Buy"));
        game.Click("OnceBanner/Buy");
        game.WaitFor<UIStoreDialogPopup>();
        game.RestartGame();
        game.PassUntil(() => game.CanClick("OnceBanner/Buy"));
        game.Click("UIHeader/gold/More");
        game.Click("gold_small/Buy");
        game.Click("store_approve");
        ShopSession.Collect(game, "+40");
        game.Pass(2);
        // Still active, so its limit of 1 has not been used.
        Assert.Equal(["Once"], PromoManager.GetActiveOfferIds());
    }

    /// <summary>
    /// The offer accepts a number from 0 to 4, and the player has 50 energy. Data that is empty for
    /// a moment while the connection is down must not make the offer start.
    /// </summary>
    [Fact]
    public void Offers_are_not_judged_on_the_data_of_a_lost_connection()
    {
        using var game = Start("""
            {"Offers": {"Poor": {
              "BadgeEndTriggerConfig": {"$type": "DeltaTime", "DeltaTime": 1}, "WakeUpTriggerConfig": {"$type": "DeltaTime", "DeltaTime": 604800},
              "DataAccessDictionary": {"IsEnabled": {"PropertyName": "IsEnabled", "RootNode":
                {"MethodId": 90, "Entries": [{"UserPropertyInfo": {"$type": "Int", "Min": 0, "Max": 4}, "Value": true}], "Value": false}}}}}}
            """);
        game.PassUntil(() => PromoSystem.Instance.Offers.Count == 1);
        Assert.Equal(50u, PlayerData.UserWallet.Energy);
        game.Pass(1);
        game.DropConnection();
        game.Pass(3);
        // Waits until the popup is gone and the offers are back, then allows time for a wrong
        // start to happen.
        game.PassUntil(() => UIWrapper.CurrentPopup is null && PromoSystem.Instance.Offers.Count == 1);
        game.Pass(3);
        // The timestamp also betrays a start that has already ended, which a look at the active
        // offers would miss; -1 means that it never started.
        Assert.Equal(-1, PromoSystem.Instance.Offers[0].LastActivationTimestamp);
    }

    /// <summary>
    /// The sale swaps one shop product for another. An interruption must bring the normal product
    /// back, and resuming must restore the swap.
    /// </summary>
    [Fact]
    public void A_resumed_sale_returns_to_the_shop()
    {
        using var game = Start("""
            {"Offers": {"Sale": {
              "DisplayConfigs": [{"Type": {"LayoutType": 40}, "AssetPath": "Offers/SaleBanner.layout"}], "ActionConfigs": [{"ActionId": "buy", "MethodName": "Dismiss"}],
              "StoreChanges": [{"ProductToActivate": "gold_large_sale", "ProductToDeactivate": "gold_large"}],
              "InterruptTriggerConfig": {"$type": "Event", "ActivationEventInfo": {"EventsNames": ["PAUSE"]}},
              "ResumeTriggerConfig": {"$type": "Event", "ActivationEventInfo": {"EventsNames": ["RESUME"]}}}},
             "Visuals": {"Offers/SaleBanner.layout": BANNER}}
            """);
        game.PassUntil(() => GR_PromoManager.Instance!.IsOfferActive("Sale"));
        game.Pass(1);
        var sold = new List<string>();
        // Reads the amounts three times: with the sale running, interrupted and resumed. The first
        // and third must agree, and the second must differ.
        foreach (var name in new[] { "", "PAUSE", "RESUME" })
        {
            PromoManager.Publish(name);
            game.Click("UIHeader/gold/More");
            sold.Add(game.Text("gold_large/Amounts"));
            game.Click("UIShopPopup/Close");
        }

        Assert.Equal(sold[0], sold[2]);
        Assert.NotEqual(sold[0], sold[1]);
    }

    /// <summary>
    /// Loses the server's reply to an approved purchase twice, first with a dropped connection and
    /// then with a killed game. The restore afterwards must end the offer in the first case and
    /// mark the pack in the second.
    /// </summary>
    [Fact]
    public void A_purchase_whose_reply_is_lost_ends_its_offer_and_marks_its_pack()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<UIPromoPopup>();
        game.Switchboard("purchase?next=LoseReply");
        game.Click("UIPromoPopup/Buy");
        game.Click("store_approve");
        game.Pass(1);
        game.DropConnection();
        ShopSession.ExpectMessage(game, "option_restore_purchase_success", 60);
        Assert.False(GR_PromoManager.Instance!.IsOfferActive("StarterPack"));
        Assert.InRange(PlayerData.UserWallet.HardCurrency, 140u, 150u);

        // The fault applies to the next purchase, so it has to be set again.
        game.Switchboard("purchase?next=LoseReply");
        GR_InApps.Instance!.PurchaseProduct("pack_early_heroic");
        game.Click("store_approve");
        game.Pass(1);
        game.KillGame();
        ShopSession.ExpectMessage(game, "option_restore_purchase_success", 60);
        Assert.True(GR_RuledActions.Instance!.EarlySeasonPacksPersistence.IsProductBought(PromoPacksOfferProductType.Heroic));
    }

    /// <summary>
    /// Kills the game as soon as the offer has ended, to check that its end was already saved.
    /// </summary>
    [Fact]
    public void A_kill_right_after_a_purchase_does_not_bring_its_offer_back()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<UIPromoPopup>();
        game.Click("UIPromoPopup/Buy");
        game.Click("store_approve");
        game.PassUntil(() => !GR_PromoManager.Instance!.IsOfferActive("StarterPack"));
        game.KillGame();
        // GoldSale being active shows that offers are running again; without this wait,
        // StarterPack could be missing just because nothing had loaded. The instance may be null
        // during the restart.
        game.PassUntil(() => GR_PromoManager.Instance is { } promos && promos.IsOfferActive("GoldSale"));
        Assert.False(GR_PromoManager.Instance!.IsOfferActive("StarterPack"));
    }

    /// <summary>
    /// A resting pointer must hold the banner in place, and a banner that has just moved in must
    /// refuse clicks for a moment, so that a double click cannot buy the wrong offer.
    /// </summary>
    [Fact]
    public void A_banner_stays_under_the_mouse_and_the_next_one_ignores_early_clicks()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<UIPromoPopup>();
        game.PressEscape();
        game.PassUntil(() => game.CanClick("WelcomeNewsBanner/Buy"));
        var at = game.Find("WelcomeNewsBanner/Buy").Rect.ScreenCentre;
        game.Host.Platform.Send(new InputEvent.PointerMove(0, at.X, at.Y));
        // Longer than the 8 allowed below for a change without the pointer, so a banner that
        // ignored the mouse would have moved on.
        game.Pass(10);
        Assert.True(game.CanClick("WelcomeNewsBanner/Buy"));
        game.Click("WelcomeNewsBanner/Buy");
        // Checked straight after the click, while the next banner does not yet take input; it has
        // to within 1.
        Assert.False(game.CanClick("UIMainPage/StarterPackBanner/Buy"));
        game.PassUntil(() => game.CanClick("UIMainPage/StarterPackBanner/Buy"), 1);

        // With the pointer gone, the banners must begin to change again.
        game.Host.Platform.Send(new InputEvent.MouseLeave());
        game.PassUntil(() => game.CanClick("UIMainPage/GoldSaleBanner/Buy"), 8);
    }

    /// <summary>
    /// The file must exist before the host is created on its folder. Campaigns without the word
    /// BANNER pass through unchanged.
    /// </summary>
    GameHost Start(string campaign)
    {
        File.WriteAllText(Path.Combine(folder.FullName, "test.json"), campaign.Replace("BANNER", Banner));
        return new GameHost(new() { Offers = true, CampaignFolder = folder.FullName, PaintsEveryFrame = false });
    }
}

/*
 * Runs whole games with offers switched on and follows offers from their campaign files to popups,
 * banners and the shop. The tests steer by skipping game time, publishing start and reset events
 * and clicking, then read the result from the static managers and the visible interface. Most
 * begin by waiting for the first popup and closing it, because an open popup would hide what they
 * look for next. SkipToNextMatch serves the tests that need a new match.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rules;
using Gridora.Shop;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Tests.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Promotions;

/// <summary>
/// xUnit runs the classes of one collection one after another. That matters here because the tests
/// share static state such as PromoSystem.Instance and UIWrapper.
/// </summary>
[Collection("host")]
public sealed class OfferDeliveryTest
{
    /// <summary>
    /// Breaks two campaigns in different ways, unknown goods in one and a truncated download in
    /// another, and expects the healthy ones to start and show as usual.
    /// </summary>
    [Fact]
    public void Bad_campaign_data_costs_only_its_own_offers()
    {
        var folder = Directory.CreateTempSubdirectory("campaigns-");
        foreach (var name in new[] { "welcome", "gold_sale", "starter_pack" })
        {
            var campaign = File.ReadAllText(Path.Combine(Files.Shipped, "campaigns", name + ".json"));
            File.WriteAllText(Path.Combine(folder.FullName, name + ".json"), campaign.Replace("\"xp\"", "\"no such goods\""));
        }

        // A healthy popup offer that waits for its event, to prove that popups still work after
        // the bad data.
        File.WriteAllText(Path.Combine(folder.FullName, "later.json"), """
            {"Offers": {"Later": {"OfferType": "TimeBased", "IsAuto": true, "DisplayConfigs": [{"Type": {"LayoutType": 0}, "AssetPath": "Offers/LaterPopup.layout"}],
              "StartTriggerConfig": {"$type": "Event", "ActivationEventInfo": {"EventsNames": ["Later_START_EVENT"]}},
              "ActionConfigs": [{"ActionId": "ok", "MethodName": "Dismiss", "ActionDismissesVisual": true}]}},
             "Visuals": {"Offers/LaterPopup.layout": {"Sky": ["#000", "#111", "#222"], "Items": [{"ActionId": "ok", "Label": "menu_ok", "Goods": ["energy"]}]}}}
            """);

        // Signing in is held back so that the log listener and the download fault are in place
        // before the campaigns are fetched.
        using var game = new GameHost(new() { Offers = true, CampaignFolder = folder.FullName, SignIn = false });
        // Log.Written is shared by the whole process, so the old value is kept and put back below.
        // A count of exactly 1 also shows that the refused popup is not tried again and again.
        var (written, refusals) = (Log.Written, 0);
        Log.Written += (_, line) => refusals += line.Contains("StarterPackPopup was refused") ? 1 : 0;
        game.AllowError("gold_sale");
        game.Switchboard("bundles?fault=Truncate&prefix=gold_sale");
        game.SignIn();

        // The starter pack needs the queued events, which a campaign that never loads must not hold back.
        game.PassUntil(() => GR_PromoManager.Instance!.IsOfferActive("StarterPack"), 300);
        game.Pass(3);
        GR_PromoEvents.TriggerStartEvent("Later");
        game.PassUntil(() => game.Shows("LaterPopup"));
        game.PressEscape();
        game.PassUntil(() => game.CanClick("WelcomeNewsBanner/Buy"));
        // The starter pack is active but has nothing to show, and the gold sale never arrived, so
        // neither may appear as a banner or a popup.
        Assert.False(game.Shows("StarterPackBanner") || game.Shows("GoldSaleBanner") || UIWrapper.CurrentPopup is UIPromoPopup);
        Assert.Equal(1, refusals);
        // The badge counts only "Later": nothing of the starter pack can be shown, and the welcome news has no badge.
        Assert.Equal((3, 1), (PromoManager.GetActiveOfferIds().Count, UIPromoNotification.VisibleAndActivePromosCount));
        Log.Written = written;

        var list = UIWrapper.CurrentPage is UIMainPage home ? home.osa.Rect : throw new InvalidOperationException();
        // The height with a banner showing; once the last banner is clicked away, the list must
        // grow into the space.
        var height = list.Height;
        game.Click("WelcomeNewsBanner/Buy");
        Assert.False(game.Shows("Banners"));
        Assert.True(list.Height > height);
        folder.Delete(true);
    }

    /// <summary>
    /// Checks during the whole tutorial that no offer is active, and afterwards that offers wait
    /// for the home page to open.
    /// </summary>
    [Fact]
    public void Offers_start_only_after_the_tutorial()
    {
        using var game = new GameHost(TutorialPlayer.Options with { Offers = true });
        var player = new TutorialPlayer(game);
        // Offers must be loaded first, or the check for no active offers would pass for the wrong
        // reason.
        game.PassUntil(() => PromoSystem.Instance.Offers.Count > 0);
        player.Finish(() => Assert.True(Gridora.Tutorial.GR_TutorialManager.Running is null || PromoManager.GetActiveOfferIds().Count == 0, TutorialPlayer.Situation));
        game.Pass(3);
        Assert.IsNotType<UIPromoPopup>(UIWrapper.CurrentPopup);

        UIWrapper.OpenPage<UIMainPage>();
        game.WaitFor<UIPromoPopup>(10);
        // A superset, because other offers may be active as well.
        Assert.Superset(new HashSet<string> { "StarterPack", "GoldSale", "WelcomeNews" }, PromoManager.GetActiveOfferIds().ToHashSet());

        // The packs begin with the next match.
        SkipToNextMatch(game);
        game.PassUntil(() => GR_PromoManager.Instance!.IsOfferActive("EarlySeasonPacks"), 10);
    }

    /// <summary>
    /// Dismisses a triggered offer, then returns to the play after a page change, a server outage
    /// and a restart. The offer must stay active each time without its popup coming back.
    /// </summary>
    [Fact]
    public void A_dismissed_offer_does_not_return_with_its_page_or_with_a_new_session()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<UIPromoPopup>();
        game.PressEscape();
        SkipToNextMatch(game);
        game.Click("UIFooter/Play");
        SpinSession.JoinRunningPlay(game);
        GR_PromoEvents.TriggerStartEvent("OutOfEnergy");
        game.WaitFor<UIPromoPopup>(5);
        game.PressEscape();

        // Looks for the popup twice, on the page as it stands and again after going home and back
        // into the play. The check that the offer is still active matters: a missing popup would
        // prove nothing if the offer had ended.
        void ReturnToThePlay()
        {
            game.Pass(3);
            Assert.IsNotType<UIPromoPopup>(UIWrapper.CurrentPopup);
            UIWrapper.OpenPage<UIMainPage>();
            game.Pass(2);
            game.Click("UIFooter/Play");
            game.Pass(2);
            // Play may lead to the actions page or straight to the slots, and joining is needed
            // only in the first case.
            if (UIWrapper.CurrentPage is UIActionsPage)
                SpinSession.JoinRunningPlay(game);
            game.WaitFor<UISlotsPage>(5);
            Assert.True(GR_PromoManager.Instance!.IsOfferActive("OutOfEnergy"));
            game.Pass(3);
            Assert.IsNotType<UIPromoPopup>(UIWrapper.CurrentPopup);
        }

        ReturnToThePlay();
        game.StopServer();
        game.WaitFor<UIWaitingForReconnectionPopup>();
        game.StartServer();
        game.PassUntil(() => UIWrapper.CurrentPopup is not UIWaitingForReconnectionPopup);
        ReturnToThePlay();
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        ReturnToThePlay();
    }

    /// <summary>
    /// Shows that an offer started by an event ignores the wait between popups, while the starter
    /// pack has to observe it.
    /// </summary>
    [Fact]
    public void A_triggered_offer_skips_the_cooldown_and_is_bought_with_gold()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<UIPromoPopup>();
        game.PressEscape();
        // Two minutes is well short of the ten-minute wait, so the next popup can come only from
        // the trigger.
        game.Skip(TimeSpan.FromSeconds(120));
        game.Click("UIFooter/Play");
        game.PassUntil(() => game.CanClick("1st play/Join"));
        game.Click("1st play/Join");
        game.WaitFor<UISlotsPage>();
        // Taken before the purchase, to check that 10 gold was paid and 100 energy received.
        var before = PlayerData.UserWallet;

        GR_PromoEvents.TriggerStartEvent("OutOfEnergy");
        game.WaitFor<UIPromoPopup>(5);
        game.Click("OutOfEnergyPopup/Buy");
        var goods = game.WaitFor<UIAcquisitionPopup>();
        Assert.Equal((before.HardCurrency - 10, before.Energy + 100), (PlayerData.UserWallet.HardCurrency, PlayerData.UserWallet.Energy));
        // The goods popup must be alone, which shows that the offer's own popup has closed.
        Assert.Equal([goods], UIWrapper.PopupSystem!.ActivePopups);

        game.PressEscape();
        // Back on the home page, the starter pack returns only in the first break after ten minutes without a popup.
        UIWrapper.OpenPage<UIMainPage>();
        game.Skip(TimeSpan.FromMinutes(10.1));
        game.Pass(2);
        Assert.Null(UIWrapper.CurrentPopup);
        // The ten minutes are over but a match is still live. Skipping to its end brings the break
        // in which the popup may return.
        Assert.True(Managers.Get<MatchesManager>()!.TryGetCurrentLiveMatch(out var live));
        game.Skip(((MatchScheduleData)live).Schedule.EndDateTime - DateTimeUtils.GetCurrentTime());
        game.WaitFor<UIPromoPopup>(5);
    }

    /// <summary>
    /// Installs one rule that resets EarlySeasonPacks when OutOfGold is active, and starts
    /// OutOfGold. The reset can happen only if the start was reported to the rules as
    /// "promo_activation".
    /// </summary>
    [Fact]
    public void The_rules_are_told_when_an_offer_starts()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<UIPromoPopup>();
        var row = Gridora.Tests.Rules.RuleRows.Build("{'PromotionIsActive':{'value':'OutOfGold'}}", "{'TriggerPromoResetAction':{'value':'EarlySeasonPacks'}}");
        GR_RuledActions.Instance!.SetupRulesDictionary([row with { EventName = "promo_activation" }]);
        // The pack offer must be active beforehand, or the wait below would end at once and prove
        // nothing.
        Assert.True(GR_PromoManager.Instance!.IsOfferActive("EarlySeasonPacks"));
        GR_PromoEvents.TriggerStartEvent("OutOfGold");
        game.PassUntil(() => !GR_PromoManager.Instance.IsOfferActive("EarlySeasonPacks"), 5);
    }

    [Fact]
    public void A_bought_pack_is_marked_and_the_tab_goes_with_its_offer()
    {
        using var game = new GameHost(new() { Offers = true });
        game.WaitFor<UIPromoPopup>();
        game.PressEscape();
        var rules = GR_RuledActions.Instance!;
        // Empties the rules so that they cannot start or reset the pack offers which the test now
        // drives by hand.
        rules.SetupRulesDictionary([]);
        GR_PromoEvents.TriggerResetEvent("EarlySeasonPacks");
        // The stored pack data is filled and marked active before the start event, so the shop
        // finds it when the offer opens.
        var store = rules.SuperBallPacksPersistence;
        store.InitializeData(5);
        store.SetPromoAsActive();
        GR_PromoEvents.TriggerStartEvent("SuperBallPacks");
        game.Pass(1);

        game.Click("UIHeader/gold/More");
        game.Click("shop_packs");
        game.Checkpoint("packs");
        Assert.NotEqual("00:00:00", game.Text("Offer/Timer"));
        Assert.True(game.CanClick("Elite/Buy"));
        // Marks the pack as bought directly in the store, without a payment; the open shop must
        // pick up the change by itself.
        store.SetProductAsBought(PromoPacksOfferProductType.Elite);
        game.Pass(0.1f);
        Assert.True(game.Shows("offer_bought"));

        // Ends the offer while its tab is open. The tab must vanish and the shop must fall back to
        // the energy tab.
        GR_PromoEvents.TriggerResetEvent("SuperBallPacks");
        game.Pass(0.1f);
        Assert.False(game.Shows("shop_packs"));
        Assert.Equal(UIShopPopup.EnergyTab, game.WaitFor<UIShopPopup>().TabsHandler.SelectedTabIndex);
    }

    /// <summary>
    /// Moves the clock one second past the start of the earliest match that has not begun, so that
    /// it counts as started. Throws if no such match is left.
    /// </summary>
    static void SkipToNextMatch(GameHost game)
    {
        var next = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true).First(match => !match.HasStarted);
        game.Skip(next.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
    }
}

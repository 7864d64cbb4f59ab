/*
 * Checks how offers reach the screen and what their actions do, from loading an offer to closing,
 * rotating or purchasing. Tests load offers made with Authoring.Shown, create a display component
 * with Popups or by hand, and move time on with Pass or raise events with Publish. Displayed cards
 * are copies of one shared layout, and Title reads from them which offer is showing. Several tests
 * restart the game midway to see which state was stored.
 */
using Gridora.Engine;
using Gridora.Promotions;
using static Gridora.Tests.Promotions.Authoring;
using TextWidget = Gridora.Engine.Text;

namespace Gridora.Tests.Promotions;

public class DisplaysTest : PromoEngineTest
{
    /// <summary>
    /// Three separate types let a test give each display component its own offers, even when the
    /// components compete for the screen.
    /// </summary>
    static readonly DisplayType badge = new(10);
    static readonly DisplayType popup = new(20);
    static readonly DisplayType banner = new(50);

    /// <summary>
    /// The layout of the displayed offers. The names bound below are the keys that an offer's
    /// SetsData uses, so "title" ends up in the text that Title reads.
    /// </summary>
    static readonly Template card = Template.Of("Card", root =>
    {
        var title = root.Child("Title");
        title.Add<TextWidget>();
        var timer = root.Child("Timer");
        timer.Add<TextWidget>();
        timer.Add<PromoTimer>().originalString = "ends in {0}";
        var price = root.Child("Price");
        price.Add<TextWidget>();
        root.Add<PromoSetComponent>()
            .Bind("title", title.Add<LocalizedPlainTextComponent>(), "SetBaseTag")
            .Bind("product", price.Add<ProductPlainTextComponent>(text => text.OriginalString = "only {0}"), "SetTransactionId")
            .BindActive("timer", timer);
        root.Add<DataAccessComponent>(access =>
        {
            access.runWhenEnabled = true;
            // Makes the Vip node active only when game value 1 is at least 5; otherwise the tree's
            // default, false, hides it.
            access.DataAccessDictionary["vip"] = FromLevelFive("Active");
            access.DataAccessDictionary["vip"].TargetObject = root.Child("Vip");
        });
        root.Add<StateAnimator>().Add("idle", null).Add("exit", Clip.Of("exit", 0.2f).Scale("", 1, 0), hook: new ExitStateMachine()).On("ExitTrigger", "exit");
    });

    protected override Template Layout => card;

    /// <summary>
    /// "high" wins by priority. After the cooldown "low" follows, and "manual" never appears
    /// because it is not automatic, which is why the last wait ends with an empty display.
    /// </summary>
    [Fact]
    public void Popups_come_in_priority_order_with_a_cooldown_that_survives_a_restart_and_that_a_triggered_offer_skips()
    {
        OfferConfig[] offers =
        [
            Shown("low", popup), Shown("high", popup, offer => offer.OfferPriority = 1), Shown("manual", popup, offer => offer.IsAuto = false),
            Shown("urgent", popup, offer => (offer.OfferType, offer.StartTriggerConfig) = (OfferType.Triggered, On("now"))),
        ];
        Load(offers);
        var popups = Popups();
        Assert.Equal("high", Title(popups));
        popups.Get<DefaultSingleDisplayManager>()!.OnExitButtonPress();
        Assert.Equal(["promo_startpagepopup_impression high auto", "promo_startpagepopup_click high auto close"], Analytics);

        Pass(100);
        PromoManager.SaveAllData();
        popups.Node.SetActive(false);
        RestartGame();
        Load(offers);
        popups = Popups();
        // The 100 seconds before the restart do not shorten the wait: after 599 more, the cooldown
        // of 600 still holds "low" back.
        Pass(599);
        Assert.Equal("", Title(popups));
        // A triggered offer does not wait for the cooldown, so "urgent" appears at once. Closing
        // it starts a new wait for "low".
        Publish("now");
        Assert.Equal("urgent", Title(popups));
        popups.CloseDisplay();
        Pass(601);
        Assert.Equal("low", Title(popups));
        popups.CloseDisplay();
        Pass(601);
        Assert.Equal("", Title(popups));
    }

    [Fact]
    public void A_held_back_popup_follows_when_the_other_closes_unless_its_offer_has_ended()
    {
        var (first, second) = (Popups(), Popups(banner));
        Load(Shown("a", popup), Shown("ends", banner, offer => offer.KillTriggerConfig = On("end")), Shown("stays", banner));
        PromoManager.SetIsReady(true, "stays");
        // The second component handles another type, yet stays empty while the first shows a
        // popup, even though "stays" was just declared ready.
        Assert.Equal(("a", ""), (Title(first), Title(second)));

        // One call raises two events. The first ends the offer that would have been next and the
        // second closes the open popup, so the free place goes to "stays".
        Publish("end DismissDisplays_a");
        Assert.Equal(("", "stays"), (Title(first), Title(second)));
        Assert.Single(second.DisplaysToShow);
    }

    [Fact]
    public void The_popup_trigger_shows_an_offer_again_and_components_get_the_offers_of_the_next_session()
    {
        var popups = Popups(cooldown: 0);
        var config = Shown("a", popup, offer => offer.PopupTriggerConfig = On("home"));
        Load(config);
        popups.CloseDisplay();
        Pass(1);
        // Even with a cooldown of 0, an offer that was closed does not come back by itself; only
        // its popup trigger brings it back.
        Assert.Equal("", Title(popups));
        Publish("home");
        Assert.Equal("a", Title(popups));

        StartEngine("bob");
        Assert.Equal("", Title(popups));
        // The component was created in the former session. It must hold the very offer instance of
        // the new one, not a leftover with the same name.
        Assert.Same(Load(config), popups.CurrentOffer);
        Assert.Equal("a", Title(popups));
        popups.Node.Destroy();
        Pass(1);
        Assert.Empty(World.FindAll<PromoSetComponent>(withInactive: true));
    }

    [Fact]
    public void A_focused_display_outlives_its_offer_until_it_is_dismissed()
    {
        var popups = Popups();
        Load(Shown("a", popup, offer => (offer.EndDate, offer.DisplayConfigs[0].KeepInFocusIfDeactivatedWhileOnFocus) = (Now + 10, TernaryBoolean.Yes)));
        Pass(10);
        // The offer's end date has been reached, but the open display keeps it in the active list.
        // Closing the display ends both together.
        Assert.Equal(("a", 1), (Title(popups), Active.Count));
        popups.CloseDisplay();
        Assert.Equal(("", 0), (Title(popups), Active.Count));
    }

    [Fact]
    public void A_layout_is_filled_from_its_offer()
    {
        var popups = Popups();
        Load(Shown("a", popup, offer =>
        {
            offer.EndDate = Now + 3700;
            // Mixed input: the number leaves the title empty, "unknown" has no binding and is
            // ignored, and the product and timer entries are valid.
            offer.DisplayConfigs[0].SetsData = new() { ["title"] = 3, ["product"] = "pack", ["unknown"] = "x", ["timer"] = true };
        }));
        // 3700 seconds minus 39 leaves 3661, which is 1 hour, 1 minute and 1 second.
        Pass(39);
        Assert.Equal(["", "ends in 01h 01m 01s", "only [Price]"], popups.Node.AllBelow<TextWidget>().Select(text => text.Content));
        // The level is too low, so Vip is hidden in the displayed copy. It must stay active in the
        // template, or later copies would start out changed.
        Assert.Equal((false, true), (popups.Node.Children[0].Find("Vip")!.Active, card.Root.Find("Vip")!.Active));
    }

    [Fact]
    public void A_purchase_counts_when_it_is_reported_also_after_a_restart_and_its_limit_ends_the_offer()
    {
        var config = Shown("a", popup, offer =>
            offer.ActionConfigs = [new() { ActionId = "buy", MethodName = "Purchase", Parameter = "pack", ActionLimit = 2, LimitKillsOffer = true }]);
        var events = new List<string>();
        // Restarts between the purchase and its report, so the report can only be matched through
        // stored state. It is sent twice, and the second one must have no effect.
        void Buy(bool success)
        {
            var button = Make<ActionComponent>(action => action.actionId = "buy");
            button.SetOffer(Load(config));
            button.SetPromotionComponent(Popups());
            button.ExecuteAction();
            RestartGame();
            Load(config);
            // Subscribed anew after each restart. Event names consist of the outcome, the offer
            // and the action.
            foreach (var name in new[] { "ActionSuccess", "ActionFailure", "ActionLimitReached" })
                PromoEventDispatcher.Instance.AddSubscriber($"{name}_a_buy", (_, _) => events.Add(name));
            PromoManager.ActionDelegate.OnPurchaseComplete("pack", success);
            PromoManager.ActionDelegate.OnPurchaseComplete("pack", success);
        }

        Buy(false);
        Buy(true);
        Assert.Single(Active);
        Buy(true);
        Buy(true);
        // The failure does not count towards the limit of 2. The first success leaves the offer
        // active, the second reports the limit before the success and ends the offer, and the
        // fourth purchase adds nothing.
        Assert.Equal(["ActionFailure", "ActionSuccess", "ActionLimitReached", "ActionSuccess"], events);
        Assert.Empty(Active);
        Assert.Contains("promo_startpagepopup_click a auto buy purchase pack action", Analytics);
    }

    [Fact]
    public void Waiting_actions_in_the_former_format_are_converted()
    {
        List<ActionConfig> former = [new() { ActionId = "buy", MethodName = "Purchase", Parameter = "pack", OfferName = "a" }];
        PromoSystem.Instance.SaveInPromoSystemDomain("Corvane.Promosystem.WaitingAction", former);
        StartEngine();
        // The second start has to work with what the first one stored, so the converted form is
        // read back as well.
        StartEngine();
        var offer = Load(new OfferConfig { Name = "a" });
        ActionManager.NotifySuccess("Purchase", "pack", true);
        Assert.Equal(1, offer.GetActionCount("buy"));
    }

    [Fact]
    public void A_purchase_reported_before_its_offer_is_loaded_counts_also_if_another_offer_sells_the_product_meanwhile()
    {
        Offer LoadSeller(string name) =>
            Load(Shown(name, popup, offer => offer.ActionConfigs = [new() { ActionId = "buy", MethodName = "Purchase", Parameter = "pack" }]));
        void Buy(Offer offer) => ActionManager.ExecuteAction(offer.Config.ActionConfigs[0], offer, Popups());
        Buy(LoadSeller("a"));
        RestartGame();
        PromoManager.ActionDelegate.OnPurchaseComplete("pack", true);
        // The purchase is already reported as successful, and this contrary report must not undo
        // that.
        PromoManager.ActionDelegate.OnPurchaseComplete("pack", false);

        var other = LoadSeller("b");
        Buy(other);
        // Offer "b" has its own purchase waiting for the same product. This report belongs to it,
        // while the earlier one stays reserved for "a".
        PromoManager.ActionDelegate.OnPurchaseComplete("pack", true);
        var first = LoadSeller("a");
        // Applies the stored report now that "a" is loaded, which gives each offer exactly one
        // purchase.
        ActionManager.CompleteReportedActions();
        Assert.Equal((1, 1), (first.GetActionCount("buy"), other.GetActionCount("buy")));
    }

    [Theory]
    [InlineData("https://example.org/", 1)]
    [InlineData("file:///bin/sh", 0)]
    [InlineData("", 0)]
    public void Only_a_web_address_opens_and_dismisses_the_display(string address, int opened)
    {
        var popups = Popups();
        ActionManager.ExecuteAction(new() { MethodName = "OpenURL", Parameter = address, ActionDismissesVisual = true }, Load(Shown("a", popup)), popups);
        // The display closes only if the address was really opened; a refused address leaves it on
        // screen although the action asks for dismissal.
        Assert.Equal((opened, opened == 0), (Host.Platform.Opened.Count, popups.IsShowingDisplay));
    }

    [Fact]
    public void A_badge_rotates_skips_an_ended_offer_and_resumes_with_the_stored_one()
    {
        Load([.. "abc".Select(name => Shown($"{name}", badge, offer => offer.KillTriggerConfig = On($"end-{name}")))]);
        var badges = Make<DefaultAutoRotatingDisplaysManager>(manager => manager.displayPlaceholder = manager.Node).Node
            .Add<AutoRotatingDisplaysComponent>(component => (component.displayTypes, component.autoCooldownSeconds) = ([badge], 5));
        // The extra steps after the wait give the change from one card to the next time to finish
        // before the title is read.
        string After(double seconds)
        {
            Pass(seconds);
            Host.Steps(20);
            return Title(badges);
        }

        // The interval is 5: after 4 seconds "a" is still there, one more brings "b", then comes
        // "c", and the rotation returns to "a".
        Assert.Equal("a b c a", $"{After(4)} {After(1)} {After(5)} {After(5)}");
        Publish("end-a");
        // "a" was on screen when it ended, so "b" takes its place without waiting for the
        // interval.
        Assert.Equal("b c", $"{After(0)} {After(5)}");
        badges.Enabled = false;
        badges.Enabled = true;
        Assert.Equal("c", After(5));
        Publish("end-b");
        badges.Node.SetActive(false);
        badges.Node.SetActive(true);
        // With "a" and "b" ended, "c" is the only offer left and stays however long the rotation
        // runs.
        Assert.Equal("c c", $"{After(0)} {After(60)}");
    }

    [Fact]
    public void An_asset_that_arrives_after_a_newer_request_is_dropped_and_all_are_released()
    {
        var holder = Make<TemplateAssetComponent>();
        foreach (var name in new[] { "old", "new" })
        {
            holder.SetAssetName(name);
            holder.ReloadComponent();
        }

        // The replies arrive in the opposite order of the requests. The newer one is shown, and
        // the late one must not replace it.
        Delivery.AssetRequests["new"](Template.Of("new", _ => { }));
        Delivery.AssetRequests["old"](Template.Of("old", _ => { }));
        Assert.StartsWith("new", Assert.Single(holder.Node.Children).Name);
        holder.Node.DestroyNow();
        // The dropped asset was never shown but has to be unloaded too, or it would stay in
        // memory.
        Assert.Equal(["old", "new"], Delivery.Unloaded);
    }

    [Fact]
    public void A_delivered_sprite_and_material_are_shown_in_the_image()
    {
        var image = Make<Image>();
        var sprite = new Sprite("photo", new Plain(SkiaSharp.SKColors.Red));
        // Setting runWhenEnabled makes the component request its asset by itself, without a call
        // to ReloadComponent. The two components fill different properties of the same image.
        image.Node.Add<SpriteAssetComponent>(asset => (asset.assetName, asset.runWhenEnabled) = ("photo", true));
        image.Node.Add<ImageMaterialAssetComponent>(asset => (asset.assetName, asset.runWhenEnabled) = ("grey", true));
        Delivery.AssetRequests["photo"](sprite);
        Delivery.AssetRequests["grey"](Material.Grey);
        Assert.Equal((sprite, Material.Grey), (image.Sprite, image.Material));
    }

    /// <summary>
    /// An empty text normally means that no card is shown, but a card whose title is empty gives
    /// the same result.
    /// </summary>
    static string Title(Component component) => component.Node.Below<LocalizedPlainTextComponent>()?.Get<TextWidget>()!.Content ?? "";

    /// <summary>
    /// Creates a manager and its component on one node and links them both ways. The node is also
    /// the placeholder, so shown cards are found below it. The component's name comes from its
    /// display type and appears in the analytics events.
    /// </summary>
    static SingleDisplayComponent Popups(DisplayType? type = null, uint cooldown = 600)
    {
        var manager = Make<DefaultSingleDisplayManager>();
        manager.displayPlaceholder = manager.Node;
        return manager.Node.Add<SingleDisplayComponent>(component =>
        {
            manager.component = component;
            component.displayTypes = [type ?? popup];
            component.promotionComponentName = component.displayTypes[0].GetName();
            (component.showsAutoDisplays, component.autoCooldownSeconds) = (true, cooldown);
        });
    }
}

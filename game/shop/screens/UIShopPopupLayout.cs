/*
 * Builds the node tree of the shop popup: the frame with its balance counters, the tabs with a
 * scrolling page each, the promotion layer and the tutorial overlay. Build runs once from top to
 * bottom and stores what the popup needs later in the popup's own fields, while the static helpers
 * each build one recurring part and hand back its nodes. Order matters in two ways. Sections stack
 * in a page in the order in which they are added, and later steps use nodes that earlier ones
 * stored, such as the free energy card, which also carries the season pass offer and serves the
 * tutorial.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rules;
using Gridora.SeasonPass;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Shop;

sealed class UIShopPopupLayout : ScreenLayout<UIShopPopup>
{
    const float ScrollerTop = 272;
    /// <summary>
    /// The card in this section is 222 high, so 46 remain as the gap to the section below it.
    /// </summary>
    const float FreeHeight = 268;
    /// <summary>
    /// The 32 on top of the tile's height is the gap between two rows.
    /// </summary>
    const float RowHeight = ShopParts.TileHeight + 32;

    /// <summary>
    /// These form the second half of the product ids, as in "gold_small", and their order is the
    /// order of the tiles. Six entries fill the two rows of three that Tiles reserves; a seventh
    /// would start at 2 * RowHeight, below the end of its section.
    /// </summary>
    static readonly string[] sizes = ["small", "medium", "large", "huge", "giant", "mega"];

    protected override void Build(Node root, UIShopPopup popup)
    {
        var frame = PopupFrame.Titled(root, "shop_title", 1590);
        var panel = popup.Frame(frame);
        frame.Title!.Node.GrowRight();
        frame.Title.Rect.Width = 330;
        var head = frame.Title.Node.Parent!;
        popup.counters = [Counter<UIShopEnergyCounter>(head, "energy", 404), Counter<UIHeaderHardCurrency>(head, "gold", 640)];

        // UIShopTabSections compares the Index of the selected tab with the constants of
        // UIShopPopup to choose the page, so a further tab also needs a scroller field and a line
        // there.
        var tabs = popup.tabHandler = panel.Tabs<UIShopTabSections>(28, 156, 960);
        tabs.Tab<UITab>("product_energy", "energy");
        tabs.Tab<UITab>("product_hard_currency", "gold").Node.FromRight(4, -14, 30, 30, "Corner").FreeGoldBadge(0, 0);
        popup.packsTab = tabs.Tab<UITab>("shop_packs").Node;
        // The tab starts hidden, but its page is built below regardless, so showing the tab later
        // takes no more than activating this node.
        popup.packsTab.SetActive(false);

        (tabs.energyScroller, var energy) = Scroller(panel, "Energy");
        (popup.energyFreeProduct, popup.energyFeedbackTarget) = FreeProduct(energy, "energy");
        PassSection(popup.energyFreeProduct.Node, popup);
        Tiles(energy, "energy", popup);
        (tabs.hardCurrencyScroller, var gold) = Scroller(panel, "Gold");
        (popup.goldFreeProduct, popup.goldFeedbackTarget) = FreeProduct(gold, "gold");
        // Added before the tiles so that the page's vertical group places it above them.
        StoreNotice(gold);
        Tiles(gold, "gold", popup);
        (tabs.packsScroller, var packs) = Scroller(panel, "Packs");

        var aboveTabs = panel.Across(138, 46, "Above the tabs");
        aboveTabs.Add<RightToLeftMirror>();
        popup.packsRibbon = aboveTabs.Tag(new Tag(Palette.Orange.Neutral), "shop_new", 900, 0, Palette.InkOnOrange).Node.Parent!;
        popup.packsRibbon.GrowLeft();
        popup.promoSystemDisplayGO = panel.Fill(6, 0, 6, 14, "Promotions");
        popup.promoSystemDisplayGO.SetActive(false);
        popup.promoSystemDisplayGO.OfferPacks(Section(packs, "Offer", OfferLayouts.PacksHeight), popup);
        // The carousel receives the three scrollers, so this must stay below the Scroller calls.
        // Before those, the fields are still null.
        popup.offerSection = popup.promoSystemDisplayGO.OfferCarousel<UIShopOfferSection>(
            GR_LayoutDelegate.ShopOffersSectionDisplayType, PopupFrame.Width - 12, tabs.energyScroller, tabs.hardCurrencyScroller, tabs.packsScroller);
        popup.offerSection.panel = panel;

        // Added to the root after the frame, as are the balloon and the tutorial view, so these
        // overlay nodes come after the shop's content in the tree.
        var dark = root.Fill(name: "Tutorial shade");
        dark.Show(new Plate(Palette.Night.Fade(0.55f), 0));
        popup.tutorialDarkPanel = dark.Clickable(shrinks: false);
        popup.tutorialBalloon = root.Middle(0, 0, 0, -300, "Tutorial").Balloon(0, 0, above: false, width: 760);
        popup.tutorial = root.Add<UITutorial>(view => view.sortingOrderForOverride = UITutorial.AbovePopups);
        // Needs the free energy card, which exists only after FreeProduct has run for the energy
        // page.
        popup.tutorial.RaiseIn(TutorialStepName.AcademySlotting, popup.energyFreeProduct.Node);
        popup.seasonPassUnlockAnimation = UISeasonPassAnimEvent.BuildGoldUnlock(root).Node;
    }

    /// <summary>The header is hidden behind the popup, so the shop shows the balances itself.</summary>
    static T Counter<T>(Node head, string goods, float x) where T : UIHeaderCounter, new()
    {
        var well = head.Plate(new Well(36), x, 36, 206, 68, goods + " counter");
        var icon = well.Picture(new EnamelPin(goods), -10, -6, 80);
        // The text starts empty because the counter component writes the balance. It may shrink
        // from 46 to 24 so that a long number fits the width of 124.
        var amount = well.Label("", Styles.Heading.Sized(46).Centred(), 70, 11, 124).ShrinkingTo(24);
        return well.Add<T>(counter => (counter.icon, counter.QuantityTxt, counter.autoSetup, counter.isInPopup) = (icon, amount, true, true));
    }

    /// <summary>A tab's page. Its content stacks sections from the top, and scrolls when they do not fit.</summary>
    static (Node View, Node Content) Scroller(Node panel, string name)
    {
        var view = panel.Fill(6, ScrollerTop, 6, 20, name);
        view.Add<NonDrawingGraphic>();
        view.Add<Mask>();
        var content = view.Across(0, 0, "Content");
        // With the pivot at the top edge, a change of height extends the content downwards and
        // leaves the first section in place.
        content.Rect.Pivot = new(0.5f, 1);
        content.Add<VerticalGroup>(group => (group.ExpandWidth, group.Padding) = (true, new Margins(22, 20, 22, 0)));
        // The content starts with height 0 and takes its real height from the preferred heights
        // that Section sets, so adding a section needs no other change here.
        content.Add<SizeFitter>().Height = Fit.Preferred;
        view.Add<ScrollView>(scroll => (scroll.Content, scroll.Horizontal) = (content, false));
        return (view, content);
    }

    /// <summary>
    /// The height is given twice: once for the section's own rectangle, and once as the preferred
    /// height that the page's vertical group uses for stacking.
    /// </summary>
    static Node Section(Node content, string name, float height)
    {
        var section = content.Across(0, height, name);
        section.Add<LayoutElement>().PreferredHeight = height;
        section.Add<RightToLeftMirror>();
        return section;
    }

    /// <summary>
    /// Returns the icon next to the card because the popup keeps it as the target of its feedback.
    /// The status and ready labels share one rectangle, so only one of them should be visible at a
    /// time.
    /// </summary>
    static (UIShopFreeProduct Card, Node Icon) FreeProduct(Node content, string goods)
    {
        var card = Section(content, "Free", FreeHeight).Plate(Plate.Slab, 0, 0, 960, 222, "free_" + goods);
        var icon = card.Picture(new EnamelPin(goods), 28, 34, 150).Node;
        var style = Styles.Body with { Weight = 800, Place = TextPlace.Middle, LineHeight = 1.1f, Tabular = true };
        var product = card.Add<UIShopFreeProduct>();
        product.statusLabel = card.Label("", style, 204, 16, 304, 190, name: "Status");
        product.readyLabel = card.Label("shop_free_gold_ready", style.Sized(44), 204, 16, 304, 190, name: "Ready").Node;
        product.collectButton = card.Button(ButtonKind.Ok, "", 560, 30, 372, 152, name: "Collect").CoversRow(card);
        product.collectButton.Node.Playing(Motions.Claimable);
        product.ShowCollectButton(false);
        return (product, icon);
    }

    /// <summary>Explains why the tiles below it are greyed out.</summary>
    static void StoreNotice(Node content)
    {
        var section = Section(content, "Store notice", 120);
        section.Label("shop_store_unavailable", Styles.Body.Centred(), 20, 0, 920, 100, Palette.Yellow.Neutral);
        // Lists "gold_small" to "gold_mega", the same ids that Tiles builds for this page. Both
        // derive from sizes, so the notice and the tiles cannot drift apart.
        section.HiddenIf("IS_PURCHASE_PRODUCT_AVAILABLE", [.. sizes.Select(size => "gold_" + size)]);
    }

    static void PassSection(Node card, UIShopPopup popup)
    {
        // The plate spans x 520 to 944 and y 16 to 206 of the card. That contains the collect
        // button's 560 to 932 and 30 to 182, so the two overlap if both are shown.
        var section = popup.seasonPassSection = card.Plate(Plate.GoldPass with { Corners = 24, Lip = default, Shadow = default }, 520, 16, 424, 190, "Gold pass");
        popup.seasonPassMessage = section.Label("season_shop_bonus", Styles.Line.Sized(34).Centred() with { Weight = 800 }, 14, 26, 396).Taking("$");
        popup.purchasePassButton = section.Button(ButtonKind.Ok, "season_gold_pass", 22, 80, 380, 84, "season-pass");
    }

    /// <summary>
    /// Column and row follow from the index: "giant" has index 4, so it sits at x = 4 % 3 * 326 =
    /// 326 and y = 4 / 3 * RowHeight, the middle of the second row. The popup's product list
    /// receives the energy tiles first, then the gold ones.
    /// </summary>
    static void Tiles(Node content, string goods, UIShopPopup popup)
    {
        var grid = Section(content, "Products", 2 * RowHeight);
        foreach (var (i, size) in sizes.Index())
            popup.products.Add(grid.ProductTile($"{goods}_{size}", i % 3 * 326, i / 3 * RowHeight));
    }
}

/*
 * Turns a delivered visual into a template of nodes and components, laid out as a popup, a banner
 * or a grid of packs. Of checks the visual and finds or builds its template; Build picks the
 * layout method, and the layouts share the helpers for pictures, texts, timers, tags and buy
 * buttons. Set data and data access are bound last, because both search for nodes and components
 * that the layout must have added by then. Prices, amounts and discounts are not written into the
 * template: components hold the purchase id and an operation, and fill in their texts when
 * enabled.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Shop;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>Builds the templates of delivered visuals.</summary>
public static class OfferLayouts
{
    public const float PopupHeight = 1536;
    public const float BannerWidth = 800;
    public const float BannerHeight = 196;
    /// <summary>
    /// Room for two rows of packs: the second starts at 204 + 512 = 716 and ends at 1196, which
    /// leaves 24 below it.
    /// </summary>
    public const float PacksHeight = 1220;

    /// <summary>By content: templates are never released, and bundles are loaded again in every session.</summary>
    static readonly ConcurrentDictionary<string, Template> templates = [];

    /// <summary>
    /// The paths must match the node names that Popup gives. The tiles start 0.06 seconds apart,
    /// from left to right (1, 0, 2), and the last arrives at 0.47, just inside the clip's half
    /// second.
    /// </summary>
    static readonly Clip popupEnters = Clip.Of("offer enters", 0.5f)
        .Fade("", 0, 1, until: 0.15f)
        .Move("Goods 1/Tile", new(0, -260), default, Ease.OutBack, 0, 0.35f)
        .Move("Goods 0/Tile", new(0, -260), default, Ease.OutBack, 0.06f, 0.41f)
        .Move("Goods 2/Tile", new(0, -260), default, Ease.OutBack, 0.12f, 0.47f);

    /// <summary>
    /// Ends at the scale it starts with, so the loop has no jump.
    /// </summary>
    static readonly Clip breathing = Clip.Of("price breathes", 1.6f).Scale("", 1, 1.03f, Ease.Sine, 0, 0.8f).Scale("", 1.03f, 1, Ease.Sine, 0.8f).Loop();

    /// <summary>Null, with a logged warning, for a visual that can't be built.</summary>
    public static Template? Of(OfferVisual? visual)
    {
        // The pattern comes first because the later conditions read members that it has proved not
        // to be null. Together they let the layouts index Sky up to 2 and take the first item and
        // its first goods without checks of their own.
        if (visual is not { Title: not null, Text: not null, TextByLanguage: not null, DataAccessDictionary: not null, Sky.Length: 3, Items.Length: >= 1 and <= 6 }
            || !Enum.IsDefined(visual.Layout) || !visual.Items.All(IsValid) || visual.TextByLanguage.ContainsValue(null!)
            || visual.DataAccessDictionary.ContainsValue(null!))
        {
            Log.Warning($"The offer visual {visual?.Name} was refused: it is missing or incomplete");
            return null;
        }

        // The JSON in the key gives changed content a new template, while the same content
        // delivered again reuses the old one. Two threads that miss together may both build, but
        // both receive the one that was stored.
        var template = templates.GetOrAdd(visual.Name + visual.ToJson(), _ => Template.Of(visual.Name, root => Build(root, visual)));
        // Runs on each call, also for a template found in the cache, as the targets can only be
        // looked up in a built tree. A refused visual gives null even though its template stays
        // cached.
        return visual.DataAccessDictionary.Count == 0 || CampaignValidator.Accept(visual, ProblemsOf(visual, template.Root)) ? template : null;
    }

    /// <summary>
    /// Checks each entry alone, in a dictionary of one. Where the path leads to no target, the path
    /// itself is passed in the target's place.
    /// </summary>
    static IEnumerable<string> ProblemsOf(OfferVisual visual, Node root) => visual.DataAccessDictionary.SelectMany(pair =>
        CampaignValidator.ProblemsOf(FindTarget(root, pair.Key, pair.Value) ?? pair.Key, new() { [pair.Key] = pair.Value }));

    /// <summary>
    /// Three goods are the limit because the popup has three places. The icon check is what permits
    /// the null-forgiving IconOf calls in the layouts. A purchase id may be empty, but not null.
    /// </summary>
    static bool IsValid(OfferVisual.Item? item) =>
        item is { ActionId.Length: > 0, PurchaseId: not null, Label: not null, Pack: not null, Goods.Length: >= 1 and <= 3 }
        && item.Goods.All(goods => Player.GoodsSprites.IconOf(goods) is not null);

    static void Build(Node root, OfferVisual visual)
    {
        // Added before the layout, which fills in its button, title and language texts.
        var gfx = root.Add<UIPromoGfx>();
        var sky = new Ramp(visual.Sky[0], visual.Sky[1], 0.5f, visual.Sky[2]);
        if (visual.Layout == OfferVisual.Kind.Popup)
            Popup(root, gfx, visual, sky);
        else if (visual.Layout == OfferVisual.Kind.Banner)
            Banner(root, gfx, visual, sky);
        else
            Packs(root, gfx, visual, sky);
        // Must follow the layout: it binds the components that it finds in the tree, and would
        // miss those added later.
        BindSets(root, hasOneItem: visual.Items.Length == 1);
        if (visual.DataAccessDictionary.Count > 0)
            root.Add<DataAccessComponent>(component =>
            {
                component.runWhenEnabled = true;
                foreach (var (path, access) in visual.DataAccessDictionary)
                    component.DataAccessDictionary[path] = new()
                    {
                        TargetObject = FindTarget(root, path, access), PropertyName = access.PropertyName, RootNode = access.RootNode,
                    };
            });
    }

    /// <summary>Lets a display's set data replace the title, the text, and a single item's product and action.</summary>
    static void BindSets(Node root, bool hasOneItem)
    {
        var sets = root.Add<PromoSetComponent>();
        // The node's name decides: "Title" takes the title, and a text with another name takes the
        // text. The popup's OfferTitleText counts too, as it derives from LocalizedTextComponent.
        // Inactive nodes are searched so that parts switched off while building are bound as well.
        foreach (var text in root.AllBelow<LocalizedTextComponent>(withInactive: true))
            sets.Bind(text.Node.Name == "Title" ? "title" : "text", text, nameof(text.SetBaseTag));
        // With several packs, a single product or action value would turn them all into the same
        // offer.
        if (!hasOneItem)
            return;
        foreach (var text in root.AllBelow<ProductTextComponent>(withInactive: true))
            sets.Bind("product", text, nameof(text.SetTransactionId));
        // SetProductId only stores the id; the picture follows when the component is next enabled
        // or reloaded.
        foreach (var picture in root.AllBelow<ProductSpriteComponent>(withInactive: true))
            sets.Bind("product", picture, nameof(picture.SetProductId));
        foreach (var condition in root.AllBelow<UIElementsDisableCondition>(withInactive: true))
            sets.Bind("product", condition, nameof(condition.SetPurchaseProductId));
        foreach (var action in root.AllBelow<ActionComponent>(withInactive: true))
            sets.Bind("action", action, nameof(action.SetActionId));
    }

    /// <summary>The node, or the first component on it that has the property.</summary>
    static object? FindTarget(Node root, string path, DataAccess access) => root.Find(path) is { } node
        ? node.Components.Prepend<object>(node).FirstOrDefault(target => BindableProperties.Find(target, access.PropertyName) is not null)
        : null;

    static void Popup(Node root, UIPromoGfx gfx, OfferVisual visual, Ramp sky)
    {
        var item = visual.Items[0];
        root.Rect.Size = new(PopupFrame.Width, PopupHeight);
        root.Show(new OfferPanel(sky));
        var burst = root.Fill(6, 6, 6, 6, "Burst");
        burst.Add<Mask>().Corner = 42;
        // A square of 2000 around the burst's centre. The burst is inset by 6, so the centre lies
        // at half the width minus 6, and the left edge another 1000 before that: hence 1006. The
        // mask cuts off what reaches beyond the panel.
        burst.At(PopupFrame.Width / 2 - 1006, PopupHeight * OfferPanel.BurstLevel - 1006, 2000, 2000).Middle(2000, 2000, name: "Rays")
            .Show(new Rays(Palette.Rgb(0xFFE9C3)) { Count = 20 }).Node.Add<OfferRays>();
        burst.Fill(name: "Shade").Show(OfferPanel.Shade);
        root.Add<Group>();
        root.Add<UIPromoVisualReferences>().references.Add(new(UIPromoVisualReferences.ExitButtonContainer, root.At(898, 22, 96, 96, "Corner")));
        // The picture starts without a sprite; OfferTitle draws the wordmark into it in
        // SetupCustomGfx.
        gfx.customGfx = root.Picture(null, 208, 150, 600, 300, "Title").Node.Add<OfferTitle>(title => title.textId = visual.Title);
        // Needs the OfferTitle on the same node, which it changes and redraws when set data brings
        // another title.
        gfx.customGfx.Node.Add<OfferTitleText>();
        OfferTimer(root, visual, 308, 520, 400, 100);

        (float X, float Y, float Width, float Height)[] places = [(334, 684, 348, 500), (34, 742, 286, 396), (696, 742, 286, 396)];
        // The first goods take the large place in the middle, the second and third the smaller
        // ones to its left and right.
        foreach (var (i, (x, y, width, height)) in places.Index())
        {
            // The entrance clip moves all three tiles.
            var tile = root.At(x, y, width, height, $"Goods {i}").Fill(name: "Tile");
            if (i >= item.Goods.Length)
                continue;
            tile.Show(Plate.Chalk with { Corners = 32 });
            var picture = Pile(item.Goods[i], i == 0 ? 5 : 3) with { PinsScale = 0.78f };
            // Only the first goods go through FirstPicture, so the purchase's picture and the tint
            // don't reach the side tiles.
            if (i == 0)
                FirstPicture(tile, item, picture, 12, 12, width - 24, height - 128);
            else
                tile.Picture(picture, 12, 12, width - 24, height - 128);
            // In the tile of 500, the picture spans 12 to 384 and the amount 392 to 488, which
            // leaves 12 below.
            Amount(tile.At(12, height - 108, width - 24, 96, "Amount"), item, i, Styles.Heading.Sized(80).Centred(), Palette.Ink);
        }

        gfx.btGetNow = BuyButton(root, item, 148, 1240, 720, 148, 92, showsOldPrice: true);
        gfx.btGetNow.Node.Playing(breathing);
        // Overlaps the button's upper right corner: the tag spans 1194 to 1286, and the button
        // starts at 1240.
        Discount(root, item, 776, 1194, 92, -7);
        Description(root, gfx, visual, Styles.Line.Centred() with { Weight = 700 }, 48, 1424, 920, 44);
        root.Playing(popupEnters);
    }

    static void Banner(Node root, UIPromoGfx gfx, OfferVisual visual, Ramp sky)
    {
        var item = visual.Items[0];
        root.Rect.Size = new(BannerWidth, BannerHeight);
        var ground = root.Fill(name: "Ground");
        ground.Show(new OfferBanner(sky)).TakesHits = true;
        RightToLeftMirror.Flip(ground);
        root.Add<RightToLeftMirror>();
        FirstPicture(root, item, Pile(item.Goods[0], 3) with { HasGround = false, PinsScale = 0.85f }, 8, 14, 190, 168);
        OfferText(root, visual.Title, Styles.Title.Sized(58), 204, 18, 354, 58, "Title").ShrinkingTo(40).Shadow(Palette.Night.Fade(0.8f), 4);
        // Goods are listed only if there is a purchase to take the amounts from and no note, by id
        // or by language, that needs the same space.
        var listsGoods = item.PurchaseId.Length > 0 && visual is { Text: "", TextByLanguage.Count: 0 };
        if (listsGoods)
            foreach (var (i, goods) in item.Goods.Index())
            {
                // Each goods takes 122. The third pin starts at 448 and its amount ends at 570,
                // ten short of the timer and button at 580.
                root.Picture(new EnamelPin(Player.GoodsSprites.IconOf(goods)!), 204 + i * 122, 104, 52);
                Amount(root.At(258 + i * 122, 104, 68, 52, "Amount"), item, i, Styles.Heading.Sized(44), Palette.Chalk);
            }
        else
            Description(root, gfx, visual, Styles.Body.Sized(30) with { Weight = 700, LineHeight = 1.1f, Place = TextPlace.Middle }, 204, 82, 364, 100);

        OfferTimer(root, visual, 580, 20, 200, 54);
        // Below a timer, which ends at 74, the button starts at 86; without one it moves up to 52,
        // near the banner's middle.
        gfx.btGetNow = BuyButton(root, item, 580, visual.HasTimer ? 86 : 52, 200, 82, 48);
        if (listsGoods)
            Discount(root, item, 14, 12, 50, 7);
    }

    static void Packs(Node root, UIPromoGfx gfx, OfferVisual visual, Ramp sky)
    {
        const float width = 960, tileWidth = 308, tileHeight = 480;
        root.Rect.Size = new(width, PacksHeight);
        root.Add<RightToLeftMirror>();
        var head = root.Plate(new OfferBanner(sky), 0, 0, width, 170, "Head");
        OfferText(head, visual.Title, Styles.Title.Sized(68), 36, 18, 600, 68, "Title").Shadow(Palette.Night.Fade(0.8f), 4);
        Description(head, gfx, visual, Styles.Line.Sized(32) with { Weight = 700 }, 36, 116, 600, 32, shadow: 3);
        // Packs take their end time from a timer source of their own; HasTimer and EndsWithFinal
        // are not consulted here.
        var timer = Timer<ShopPacksTimerRichTextComponent>(head, 652, 47, 280, 76);
        timer.customTimer = timer.Node.Add<CustomPromoTimerShopPacks>();

        foreach (var (i, item) in visual.Items.Index())
        {
            // A last row that isn't full is centred. With five items, the second row holds 5 - 3 =
            // 2.
            var inRow = Math.Min(3, visual.Items.Length - i / 3 * 3);
            // Tiles are 308 wide with gaps of 18, so 326 apart; adding 18 takes back the gap after
            // the last one. Three tiles start at 0, two at (960 - 652 + 18) / 2 = 163.
            var x = (width - inRow * 326 + 18) / 2 + i % 3 * 326;
            var tile = root.Plate(Plate.Chalk with { Corners = 32 }, x, 204 + i / 3 * (tileHeight + 32), tileWidth, tileHeight, item.Pack);
            // The piles grow from pack to pack, from 2 pins in the first to 7 in the sixth.
            var images = new List<Image> { FirstPicture(tile, item, Pile(item.Goods[0], i + 2), 12, 12, 284, 200) };
            var name = PurchasesExtraProductsConfigurationReader.Get.GetNameId(item.PurchaseId);
            var texts = new List<Text> { tile.Label(name, Styles.Heading.Sized(46).Centred(), 12, 226, 284, colour: Palette.Ink).GetTMP() };
            // There is room for two goods. The second amount starts at 226 and is narrower, 76
            // instead of 92, so that it ends at 302, inside the tile's 308.
            foreach (var (n, goods) in item.Goods.Take(2).Index())
            {
                images.Add(tile.Picture(new EnamelPin(Player.GoodsSprites.IconOf(goods)!), 18 + n * 154, 294, 52));
                texts.Add(Amount(tile.At(72 + n * 154, 294, n == 0 ? 92 : 76, 52, "Amount"), item, n, Styles.Heading.Sized(46), Palette.Ink));
            }

            var sale = new[] { BuyButton(tile, item, 18, 372, 272, 86, 54, showsOldPrice: true).Node, Discount(tile, item, -10, -12, 58, 6) };
            var tick = tile.CheckedWord("offer_bought", tileWidth - 18, 416, Palette.GreenOnChalk, width: tileWidth - 36, align: 0.5f);
            // Starts hidden, as the template shows the pack still for sale; the pack component
            // below receives both the tick and the sale nodes.
            tick.SetActive(false);
            tile.Add<UIPromoPackComponent>(pack =>
            {
                (pack.family, pack.packName, pack.saleObjects, pack.collectedTickObj) = (visual.Family, item.Pack, sale, tick);
                (pack.texts, pack.collectedTextColor) = ([.. texts], Palette.SecondInk);
                pack.uiGrayScale = tile.Add<UIGrayScale>(grey => grey.objects = images);
            });
        }
    }

    /// <summary>A text that set data can replace.</summary>
    static LocalizedRichText OfferText(Node parent, string textId, TextStyle style, float x, float y, float width, float height, string name)
    {
        var label = parent.Label("", style, x, y, width, height, name: name);
        // The label stays blank until this component is enabled and writes the text of its id. Set
        // data can replace that id, by way of the node's name.
        label.Node.Add<LocalizedRichTextComponent>(text => (text.baseTag, text.runWhenEnabled) = (textId, true));
        return label;
    }

    static void Description(Node parent, UIPromoGfx gfx, OfferVisual visual, TextStyle style, float x, float y, float width, float height, float shadow = 0)
    {
        // Either one note by text id or one label for each language, never both.
        if (visual.TextByLanguage.Count == 0)
            OfferText(parent, visual.Text, style, x, y, width, height, "Note").Shadow(Palette.Night.Fade(0.8f), shadow);
        foreach (var (language, text) in visual.TextByLanguage)
        {
            var label = parent.Label("", style, x, y, width, height, name: language).Shadow(Palette.Night.Fade(0.8f), shadow);
            label.Text = text;
            // The labels lie on top of each other, so they are handed over as alternatives instead
            // of being shown together.
            gfx.languageContents.Add(label.Node);
        }
    }

    /// <summary>The picture of an item: a pile of its first goods, or the catalogue's picture of the purchase.</summary>
    static Image FirstPicture(Node parent, OfferVisual.Item item, GoodsPicture pile, float x, float y, float width, float height)
    {
        // The pile is also the fallback: ProductSpriteComponent leaves the sprite alone if it
        // finds no picture for the purchase.
        var image = parent.Picture(pile, x, y, width, height);
        if (item.ShowsPurchase)
            image.Node.Add<ProductSpriteComponent>(picture => picture.productId = item.PurchaseId);
        if (item.Tint != SKColors.White)
            image.Node.Add<ImageColorComponent>(tint => (tint.color, tint.runWhenEnabled) = (item.Tint, true));
        return image;
    }

    static GoodsPicture Pile(string goods, int pins) => new(Player.GoodsSprites.IconOf(goods)!, pins);

    static void OfferTimer(Node parent, OfferVisual visual, float x, float y, float width, float height)
    {
        if (!visual.HasTimer)
            return;
        // Without a custom timer, the component counts down to the offer's own end.
        var timer = Timer<PromoTimerRichTextComponent>(parent, x, y, width, height);
        if (visual.EndsWithFinal)
            timer.customTimer = timer.Node.Add<CustomPromoTimerFinalsSpecialDeal>();
    }

    static T Timer<T>(Node parent, float x, float y, float width, float height) where T : PromoTimerRichTextComponent, new()
    {
        var pill = parent.Plate(new Plate(Palette.Chalk, height / 2), x, y, width, height, "Timer");
        // At a height of 100 the border is 5, with corners of 50 outside and 45 inside, so the rim
        // is equally wide around the curves.
        var border = height / 20;
        pill.Fill(border, border, border, border).Show(new Plate(Palette.Well, height / 2 - border));
        // At a height of 100 the clock spans 30 to 78, and the text starts at 82.
        pill.Icon("clock", Palette.Yellow.Light, height * 0.3f, height * 0.26f, height * 0.48f);
        var text = PlainText(pill.Fill(height * 0.82f, 0, height * 0.26f, 0, "Time"), Styles.Clock.Sized(height * 0.72f).Centred(), Palette.Yellow.Light);
        // Doesn't play by itself: the timer on the same node plays it at each change of the time
        // in the last minute.
        text.Node.Add<ClipPlayer>(player => (player.Clip, player.PlaysWhenEnabled) = (Motions.Received, false));
        // One unit in words from 48 hours up, a clock below that: 47 hours and 5 minutes appear as
        // 47:05:00.
        return text.Node.Add<T>(timer => (timer.numberOfDateComponents, timer.clockBelowHours, timer.warns) = (1, 48, true));
    }

    static UIButtonWrapper BuyButton(Node parent, OfferVisual.Item item, float x, float y, float width, float height, float size, bool showsOldPrice = false)
    {
        // An older server's packs have a label too.
        var showsPrice = item.Label.Length == 0 || item.Pack.Length > 0;
        // A price is shown for an item with a pack or without a label; only a label without a pack
        // is used as the button's text.
        var button = parent.Button(ButtonKind.Ok, showsPrice ? "" : item.Label, x, y, width, height, name: "Buy");
        // Before the action, which disables the button of a product that is for sale once its limit is reached.
        if (showsPrice && !item.CostsGold)
            button.Node.Add<UIElementsDisableCondition>(condition =>
                (condition.condition, condition.purchaseProductId, condition.buttons) = (UIElementsDisableCondition.Condition.PurchaseProductIsAvailable, item.PurchaseId, [button]));
        var action = button.Node.Add<ActionComponent>(made =>
        {
            made.actionId = item.ActionId;
            made.disableOnLimit = item.AtLimit == OfferVisual.LimitEffect.Disable;
            made.destroyOnLimit = item.AtLimit == OfferVisual.LimitEffect.Remove;
        });
        button.buttonComponent.onClick.Wire(action, nameof(action.ExecuteAction));
        if (item.ShowsUses)
            Uses(button.Node, action, height * 0.42f);
        // The action is wired by now, so a button with a label is complete; the rest only builds
        // the price.
        if (!showsPrice)
            return button;

        var line = button.look!.content!;
        button.textComponent!.Node.SetActive(false);
        if (item.CostsGold)
            line.Picture(new EnamelPin("gold"), 0, 0, size, "Gold").Node.Add<LayoutElement>(pin => pin.PreferredWidth = pin.PreferredHeight = size);
        // The look must point to the price, since the button's own text was switched off above.
        button.look.label = PlainText(line.Fill(name: "Price"), Styles.Button.Sized(size), Palette.InkOnGreen);
        Product(button.look.label, item, ProductInfoOperation.GetPrice);
        if (!showsOldPrice)
            return button;

        var old = PlainText(line.Fill(name: "Old price"), Styles.Button.Sized(size * 0.59f), Palette.InkOnGreen.Fade(0.75f));
        // The text is its own frame: with no undiscounted price it turns transparent, and the
        // strike line on its node goes with it.
        Product(old, item, ProductInfoOperation.GetUndiscountedPrice).frame = old.Node;
        old.Node.StrikeThrough(size / 24);
        return button;
    }

    /// <summary>The uses of a limited action, as a number and a bar, on the button's corner.</summary>
    static void Uses(Node button, ActionComponent action, float height)
    {
        var tag = button.Plate(new Plate(Palette.Well, height / 3), -height / 2, -height / 2, height * 2, height, "Uses");
        // The text leaves the lowest fifth free for the bar, which spans 0.78 to 0.9 of the
        // height. ActionComponent receives both as its limit displays.
        action.textLimit = PlainText(tag.Fill(0, 0, 0, height * 0.2f, "Text"), Styles.Label.Sized(height * 0.6f).Centred(), Palette.Yellow.Light);
        var bar = tag.Picture(new Plate(Palette.Yellow.Light, height * 0.06f), height * 0.3f, height * 0.78f, height * 1.4f, height * 0.12f, "Bar");
        bar.Fill = ImageFill.FromLeft;
        // Only a display: the slider takes no input of its own.
        action.sliderLimit = bar.Node.Add<Slider>(slider => (slider.Fill, slider.Interactable) = (bar, false));
    }

    static Node Discount(Node parent, OfferVisual.Item item, float x, float y, float height, float turn)
    {
        var tag = parent.Plate(ShopParts.BonusTag, x, y, height * 1.9f, height, "Discount");
        tag.Rect.Rotation = new Vector3(0, 0, turn);
        // With the whole tag as its frame, an empty discount text hides the tag by its alpha; the
        // node itself stays active.
        var product = Product(PlainText(tag.Fill(name: "Text"), Styles.Heading.Sized(height * 0.72f).Centred(), SKColors.White), item, ProductInfoOperation.GetDiscountPercentage);
        (product.OriginalString, product.frame) = ("-$0", tag);
        return tag;
    }

    static Text Amount(Node node, OfferVisual.Item item, int index, TextStyle style, SKColor colour)
    {
        var text = PlainText(node, style, colour);
        // Needs both ids: the purchase says what is bought, and the goods which of its amounts to
        // show.
        Product(text, item, ProductInfoOperation.GetAmount).productId = item.Goods[index];
        return text;
    }

    static ProductRichTextComponent Product(Text text, OfferVisual.Item item, ProductInfoOperation operation) =>
        text.Node.Add<ProductRichTextComponent>(product => (product.transactionId, product.Operation, product.runWhenEnabled) = (item.PurchaseId, operation, true));

    /// <summary>
    /// Takes no hits, so a text lying on a button doesn't catch the press meant for it.
    /// </summary>
    static Text PlainText(Node node, TextStyle style, SKColor colour) =>
        node.Add<Text>(text => (text.Style, text.Color, text.TakesHits) = (style.Fitted(), colour, false));
}

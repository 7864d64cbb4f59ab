using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Shop;

/// <summary>The shop's widgets and helpers that other screens use too.</summary>
public static class ShopParts
{
    public const float TileWidth = 308;
    public const float TileHeight = 462;

    /// <summary>It is shown tilted, and its edges are smooth only because the shadow surrounds them.</summary>
    public static readonly Plate BonusTag = new(new Ramp(Palette.Rgb(0xD8382F), Palette.Rgb(0xB3231D)), 16)
    {
        Lip = new(5, Palette.Red.Darker), Shadow = new(3, 3, .3f), TopLine = Line.White(3, .3f)
    };

    static readonly Clip pointedOut = Clip.Of("pointed out", 0.5f)
        .Scale("", 1, 1.08f, Ease.Sine, 0, 0.25f)
        .Scale("", 1.08f, 1, Ease.Sine, 0.25f)
        .EndWhenDisabled();

    /// <summary>A tile for a catalogue item. Call its <c>Setup</c> when the screen opens.</summary>
    public static UIShopProductItem ProductTile(this Node parent, string catalogueId, float x, float y)
    {
        var tile = parent.Plate(Plate.Chalk with { Corners = 32 }, x, y, TileWidth, TileHeight, catalogueId);
        var icon = tile.At(12, 12, 284, 250, "Icon");

        var amounts = tile.At(14, 270, 280, 76, "Amounts");
        amounts.Add<HorizontalGroup>(line => (line.Spacing, line.Alignment) = (12, new Vector2(0.5f)));
        var amount = amounts.Fill(name: "Amount").Write("", Styles.Heading.Sized(72), Palette.Ink);
        var old = amounts.Fill(name: "Old amount").Write("", Styles.Heading.Sized(40), Palette.Rgb(0x6E6247));
        old.Node.StrikeThrough(3);

        var buy = tile.Button(ButtonKind.Ok, "", 18, 356, 272, 86, name: "Buy");
        var gold = buy.look!.content!.Picture(new EnamelPin("gold"), 0, 0, 58, "Gold").Node;
        gold.Add<LayoutElement>(element => element.PreferredWidth = element.PreferredHeight = 58);
        gold.SetIndex(0);

        var bonus = tile.Plate(BonusTag, -12, -14, 116, 60, "Bonus");
        bonus.Rect.Rotation = new Vector3(0, 0, 6);
        var percentage = bonus.Fill(name: "Text").Write("", Styles.Heading.Sized(44).Centred(), SKColors.White);
        tile.Add<ClipPlayer>(player => player.Clip = pointedOut);
        return tile.Add<UIShopProductItem>(item =>
        {
            (item.productId, item.productIconContainer, item.productName) = (catalogueId, icon, amount);
            (item.specialOffer, item.specialOfferPercentage, item.specialOfferOldAmount) = (bonus, percentage, old);
            (item.purchaseButton, item.productPrice, item.productPriceIcon) = (buy, buy.textComponent!, gold);
        });
    }

    /// <summary>Makes a button open the shop on a tab.</summary>
    public static void LinkToShop(this UIButtonWrapper button, int tab, string? placement = null) =>
        button.Node.Add<UIRedirectToShop>(link => (link.button, link.tab, link.placement) = (button, tab, placement));

    /// <summary>Has the component's prices refreshed until it is disabled.</summary>
    public static void FollowPrices<T>(this T component) where T : Component, GR_InAppsPricesRefreshListener =>
        component.SubscribeUntilDisabled(() => GR_InApps.Instance?.AddListener(component), () => GR_InApps.Instance?.RemoveListener(component));

    /// <summary>Crosses out the text on the node, such as an old price.</summary>
    public static void StrikeThrough(this Node text, float thickness)
    {
        var strike = text.Fill(name: "Strike");
        (strike.Rect.AnchorMin, strike.Rect.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        strike.Rect.SizeDelta = new Vector2(8, thickness);
        strike.Show(new Plate(Palette.Red.Neutral.Fade(0.55f), 2));
    }

    /// <summary>A dot that shows while the free gold can be collected.</summary>
    public static void FreeGoldBadge(this Node parent, float x, float y)
    {
        var badge = parent.Plate(Badge.News, x, y, 30, 30, "Free gold");
        badge.SetActive(false);
        parent.Add<UIFreeGoldNotification>(notification => notification.notificationGO = badge);
    }
}

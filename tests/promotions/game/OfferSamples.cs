/*
 * Supplies sample screens of the promotion popups, the shop's packs tab and a column of banners.
 * They share one path: Visual finds an entry in a shipped campaign file, turns it into a layout
 * and returns a copy of it, which becomes a popup's layout or is parented into a container.
 * Listing the samples builds no visual, because that work sits in callbacks that receive the
 * opened popup or shop.
 */
using System.Text.Json.Nodes;
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.Shop;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Promotions;

public sealed class OfferSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        Popup("starter_pack", "StarterPackPopup"),
        Popup("out_of_goods", "OutOfEnergyPopup"),
        Popup("out_of_goods", "OutOfGoldPopup"),
        Popup("finals_deal", "FinalsDealPopup"),
        ScreenSample.Popup<UIShopPopup>(ShowPacks, "Packs"),
        ScreenSample.Popup<UIPromoPopup>(ShowBanners, "Banners"),
    ];

    static ScreenSample Popup(string campaign, string name) =>
        ScreenSample.Popup<UIPromoPopup>(popup => popup.SetVisualComponentLayout(Visual(campaign, name)), name);

    static Node Visual(string campaign, string name)
    {
        // Loaded on every call, so that no sample depends on another having run first.
        GR_InApps.Instance!.LoadProducts(PurchasesConfigurationReader.Get.GetProductIdsList(GR_InApps.TYPE_INAPP), []);
        var visuals = JsonNode.Parse(File.ReadAllText(Path.Combine(Files.Shipped, "campaigns", campaign + ".json")))!["Visuals"]!.AsObject();
        // Single throws unless exactly one key yields this name, so a misspelt or doubled visual
        // fails here.
        var json = visuals.Single(visual => GR_DeliveryDelegate.ExtractVisualBundleName(visual.Key) == name).Value!.ToJsonString();
        var settings = SettingsAsset.FromJson<OfferVisual>(json)!;
        settings.Name = name;
        var node = OfferLayouts.Of(settings)!.Copy();
        // The end lies 6432 after the current timestamp, and the offer gets the same clock, so its
        // timers have time left to show.
        var offer = new Offer(new OfferConfig { EndDate = PromoManager.GetTimestamp() + 6432 });
        offer.SetCurrentTimestamp(PromoManager.GetTimestamp());
        node.AllBelow<PromoTimerRichTextComponent>(withInactive: true).ForEach(timer => timer.SetOffer(offer));
        return node;
    }

    static void ShowPacks(UIShopPopup shop)
    {
        shop.EnablePacksTab(true);
        shop.TabsHandler.SetInitialSelection(UIShopPopup.PacksTab);
        var visual = Visual("packs", "SuperBallPacksTab");
        visual.SetParent(shop.promoSystemDisplayGO.AllBelow<UIShopPacksSection>()[0].container, keepPlace: false);
        visual.AllBelow<UIPromoPackComponent>()[1].SetItemAsCollected(true);
    }

    static void ShowBanners(UIPromoPopup popup)
    {
        (string, string)[] banners =
            [("starter_pack", "StarterPackBanner"), ("finals_deal", "FinalsDealBanner"), ("gold_sale", "GoldSaleBanner"), ("welcome", "WelcomeNewsBanner")];
        // The offsets are -360, -120, 120 and 360, which centres the four banners on zero.
        foreach (var (i, (campaign, name)) in banners.Index())
            Visual(campaign, name).SetParent(popup.container.Middle(0, 0, 0, i * 240 - 360), keepPlace: false);
    }
}

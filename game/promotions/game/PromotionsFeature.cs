/*
 * Registers the campaign bundles as a source and assembles the downloads, store changes, events,
 * popups and manager under one node.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Offers: the promotion engine's life in the game, its downloads and its popups.</summary>
public sealed class PromotionsFeature : Feature
{
    public override IEnumerable<BundleSource> BundleSources => [new CampaignBundles(Path.Combine(Files.Shipped, "campaigns"))];

    protected override void AddObjects(Node node)
    {
        node.Child("Downloads").Add<PromoDownloadsManager>(manager => manager.identifierName = CampaignBundles.Name);
        node.Add<GR_PromoStoreChanges>();
        node.AddModule<GR_PromoEvents>();

        var popups = node.Child("Popups");
        // The popups start inactive because no session exists yet; GR_PromoManager, which receives
        // this node below, activates it at session start and deactivates it on disconnect.
        popups.SetActive(false);
        popups.OfferPopups(GR_LayoutDelegate.StartPagePopupDisplayType);
        popups.OfferPopups(GR_LayoutDelegate.AnyPagePopupDisplayType);
        popups.OfferPopups(GR_LayoutDelegate.StarterPackDisplayType);
        node.Add<GR_PromoManager>(manager => manager.popupDisplayManager = popups);
    }
}

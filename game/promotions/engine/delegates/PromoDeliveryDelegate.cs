using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Supplies the campaigns and the visuals of their offers. Callbacks may run at once or later.</summary>
public abstract class PromoDeliveryDelegate
{
    public delegate void LayoutLoadCompleted(Template? layout, string offerName, DisplayType displayType);

    /// <summary>Set by the implementation once every campaign has been loaded.</summary>
    public bool AreConfigurationsLoaded { get; protected set; }

    /// <summary>Called for each stored offer that is enabled and active when its campaign is loaded.</summary>
    public Action<OfferConfig>? OfferSetStateActiveCallback { get; set; }

    /// <summary>Called whenever an offer's ready flag is set, to either value.</summary>
    public Action<OfferConfig>? OfferIsReadyCallback { get; set; }

    public virtual bool UseAssetBundles => false;

    public virtual bool SplitBundleVisuals => false;

    public virtual string CampaignsInfoBundleName => "campaigns_info";

    public virtual string CampaignsInfoAssetName => "CampaignsInfo";

    /// <summary>Loads the offer's visuals and then marks it ready.</summary>
    public virtual void RequestVisualAssets(OfferConfig offer) => PromoManager.SetIsReady(true, offer.OfferName);

    /// <summary>Whether the layout was delivered but can't be shown. An offer counts as having no display for it.</summary>
    public virtual bool IsRefused(string layoutName) => false;

    public abstract string GetCampaignBundleName();

    public abstract void RequestPromoConfiguration();

    public abstract void LoadLayoutForOffer(string campaignName, string offerName, string layoutName, DisplayType displayType, LayoutLoadCompleted completed);

    public abstract void UnloadLayout(string campaignName, string displayName);

    public abstract void UnloadConfiguration(string campaignName);

    public abstract void LoadGameAsset<T>(string bundleName, string assetName, Action<T?> completed) where T : Asset;

    public abstract void UnloadGameAsset(string bundleName, string assetName);
}

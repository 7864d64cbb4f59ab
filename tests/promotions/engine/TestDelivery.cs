/*
 * Answers the promotion engine inside the call: configurations count as loaded once requested, and
 * a layout request completes with the constructor's layout, or null if none was given. Asset
 * requests wait instead, until a test invokes the stored callback.
 */
using Gridora.Engine;
using Gridora.Promotions;

namespace Gridora.Tests.Promotions;

/// <summary>Delivers one layout for every offer at once, and keeps asset requests for the test to answer.</summary>
sealed class TestDelivery(Template? layout = null) : PromoDeliveryDelegate
{
    public Dictionary<string, Action<Asset?>> AssetRequests { get; } = [];

    /// <summary>
    /// Holds display names, campaign names and asset names together, in the order of the unload
    /// calls.
    /// </summary>
    public List<string> Unloaded { get; } = [];

    public override string GetCampaignBundleName() => "test";

    public override void RequestPromoConfiguration() => AreConfigurationsLoaded = true;

    public override void LoadLayoutForOffer(string campaignName, string offerName, string layoutName, DisplayType displayType, LayoutLoadCompleted completed) =>
        completed(layout, offerName, displayType);

    public override void UnloadLayout(string campaignName, string displayName) => Unloaded.Add(displayName);

    public override void UnloadConfiguration(string campaignName) => Unloaded.Add(campaignName);

    /// <summary>
    /// A second request for the same asset name replaces the first callback. An answer that is not
    /// a T reaches the caller as null.
    /// </summary>
    public override void LoadGameAsset<T>(string bundleName, string assetName, Action<T?> completed) where T : class =>
        AssetRequests[assetName] = asset => completed(asset as T);

    public override void UnloadGameAsset(string bundleName, string assetName) => Unloaded.Add(assetName);
}

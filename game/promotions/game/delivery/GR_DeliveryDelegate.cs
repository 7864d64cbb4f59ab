/*
 * Takes promotions from the list of campaigns to offers whose visuals are in memory.
 * RequestPromoConfiguration downloads the list, OnPackageFileLoaded requests the campaigns that
 * are due, and OnCampaignLoaded hands each loaded bundle to PromoManager. RequestVisualAssets
 * loads an offer's visual bundles, records the layouts that can't be used and sets the offer
 * ready. loadedBundles counts the uses of each visual bundle, so that UnloadLayout releases it
 * only at the last one. Without a PromoDownloadsManager the requests do nothing.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Loads the campaigns that are due and the visuals of their offers. A bundle that fails to load is logged and skipped.</summary>
public sealed class GR_DeliveryDelegate : PromoDeliveryDelegate
{
    readonly Dictionary<string, BundleUsage> loadedBundles = [];
    /// <summary>
    /// Asset paths for which OfferLayouts.Of gave null. Nothing removes them, so a refusal lasts as
    /// long as this object.
    /// </summary>
    readonly HashSet<string> refusedLayouts = [];
    int campaignsToLoad;

    public override bool UseAssetBundles => true;

    public override bool SplitBundleVisuals => true;

    static PromoDownloadsManager? Downloads => PromoDownloadsManager.Get();

    /// <summary>The file name without its extension; empty for a path without a folder or an extension.</summary>
    public static string ExtractVisualBundleName(string assetPath) =>
        (assetPath.LastIndexOf('/'), assetPath.LastIndexOf('.')) is ( >= 0 and var slash, var dot) && dot > slash ? assetPath[(slash + 1)..dot] : "";

    public override string GetCampaignBundleName() => Path.Combine("AssetBundles", Device.Platform) + "_" + CampaignBundles.Name;

    public override void RequestPromoConfiguration() => Downloads?.RequestDownload(CampaignsInfoBundleName, OnPackageFileLoaded);

    public override void RequestVisualAssets(OfferConfig offer)
    {
        // Displays can share a bundle, so distinct names are counted: three displays in two
        // bundles wait for two callbacks. The count is complete before the first request, because
        // a bundle in memory calls back at once.
        var names = offer.DisplayConfigs.Select(display => ExtractVisualBundleName(display.AssetPath)).Distinct().ToList();
        var awaited = names.Count;
        foreach (var name in names)
            DownloadVisualBundle(name, () =>
            {
                // A bundle that fails doesn't call back, so the count stays above zero and the
                // offer is not set ready here.
                if (--awaited > 0)
                    return;
                // LoadLayoutForOffer calls back before it returns, so the refusals are known by
                // the time the offer is set ready.
                foreach (var display in offer.DisplayConfigs)
                    if (!refusedLayouts.Contains(display.AssetPath))
                        LoadLayoutForOffer(offer.CampaignId, offer.OfferName, display.AssetPath, display.Type, (layout, _, _) =>
                        {
                            if (layout is null)
                                refusedLayouts.Add(display.AssetPath);
                        });
                PromoManager.SetIsReady(true, offer.OfferName);
            });
    }

    public override bool IsRefused(string layoutName) => refusedLayouts.Contains(layoutName);

    /// <summary>The bundle then stays loaded for the rest of the session.</summary>
    public void PreloadPromoVisual(string bundleName) => DownloadVisualBundle(bundleName, null);

    /// <summary>
    /// Needs a bundle that DownloadVisualBundle has already registered; otherwise completed is not
    /// called.
    /// </summary>
    public override void LoadLayoutForOffer(string campaignName, string offerName, string layoutName, DisplayType displayType, LayoutLoadCompleted completed)
    {
        if (loadedBundles.TryGetValue(ExtractVisualBundleName(layoutName), out var usage) && usage.Bundle.IsLoaded)
            completed(OfferLayouts.Of(usage.Bundle.Load<OfferVisual>(layoutName)), offerName, displayType);
    }

    public override void UnloadLayout(string campaignName, string displayName)
    {
        var name = ExtractVisualBundleName(displayName);
        // Two uses take two unloads: the first leaves 1 and keeps the bundle, the second reaches 0
        // and releases it.
        if (!loadedBundles.TryGetValue(name, out var usage) || --usage.NumberTimesCalled > 0)
            return;
        loadedBundles.Remove(name);
        Downloads?.RequestUnload(name);
    }

    public override void UnloadConfiguration(string campaignName) => Downloads?.RequestUnload(campaignName);

    // A visual's bundle holds everything it shows, so no separate assets are served.
    public override void LoadGameAsset<T>(string bundleName, string assetName, Action<T?> completed) where T : class { }

    public override void UnloadGameAsset(string bundleName, string assetName) { }

    void OnPackageFileLoaded(Bundle? bundle)
    {
        if (bundle?.Load<PackageFile>(CampaignsInfoAssetName) is not { } list || !CampaignValidator.Validate(list))
        {
            // Without a usable list no campaign will follow, so loading counts as finished.
            AreConfigurationsLoaded = true;
            return;
        }

        list.ProcessDataAccesses();
        var now = GR_PromoManager.GetCurrentUnixTimestamp();
        // At ExpireDate itself a package is no longer due, and it must be in DownloadList too.
        var due = Array.FindAll(list.Packages, package => package.DownloadDate <= now && now < package.ExpireDate && list.DownloadList.Contains(package.CampaignId));
        // Set before the requests, which can call back at once. With nothing due no callback
        // comes, so the flag is already true here.
        campaignsToLoad = due.Length;
        AreConfigurationsLoaded = due.Length == 0;
        foreach (var package in due)
            Downloads?.RequestDownload(package.CampaignId, OnCampaignLoaded);
        PromoManager.DeleteOldData(list.Packages.Select(package => package.CampaignId));
    }

    void OnCampaignLoaded(Bundle? bundle)
    {
        // A failed campaign counts down too, so it can't hold up the others.
        AreConfigurationsLoaded = --campaignsToLoad == 0;
        if (bundle is not null)
            PromoManager.LoadCampaignBundle(bundle);
    }

    void DownloadVisualBundle(string name, Action? completed) => Downloads?.RequestDownload(name, bundle =>
    {
        if (bundle is null)
            return;
        loadedBundles.TryAdd(name, new BundleUsage(bundle));
        loadedBundles[name].NumberTimesCalled++;
        completed?.Invoke();
    });

    sealed class BundleUsage(Bundle bundle)
    {
        public Bundle Bundle => bundle;

        public int NumberTimesCalled { get; set; }
    }
}

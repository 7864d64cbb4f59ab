/*
 * Loads the badge bundles once the badge sheet is parsed, and keeps their badges by id. The parse
 * event leads to LoadBadges, which requests each package with this object as the requestor. A
 * loaded bundle comes back through OnRequestedBundleLoaded, and until then TryGetBadgeData returns
 * false for its badges.
 */
using System.Diagnostics.CodeAnalysis;
using Gridora.Bundles;
using Gridora.Config;

namespace Gridora.SeasonPass;

/// <summary>Loads the badges of all configured seasons.</summary>
public sealed class BadgesDownloadManager : SingleBundlesDownloadManager<BadgesDownloadManager>, IBundleRequestor
{
    readonly Dictionary<string, SeasonBadgeData> badgesById = [];

    /// <summary>Raised with all badges loaded so far.</summary>
    public event Action<IReadOnlyDictionary<string, SeasonBadgeData>>? OnBundleDownloaded;

    static SeasonBadgesReader Reader => ConfigurationManager.Handler<SeasonBadgesReader>();

    public bool TryGetBadgeData(string id, [NotNullWhen(true)] out SeasonBadgeData? badge) => badgesById.TryGetValue(id, out badge);

    public void OnRequestedBundleLoaded(string bundleName, AssetBundleLoadedData loadedData)
    {
        if (loadedData is not ContentBundleLoadedData content)
            return;
        // A badge whose id is already stored replaces the earlier one, so the bundle loaded last
        // wins.
        foreach (var badge in content.AllAssets.OfType<SeasonBadgesBundleData>().SelectMany(bundle => bundle.Badges))
            badgesById[badge.ID] = badge;
        // Listeners get the live dictionary, not a copy, so later loads change what they hold.
        OnBundleDownloaded?.Invoke(badgesById);
    }

    public void OnRequestedBundleLoadingFailed(string bundleName) { }

    protected override void OnCreated()
    {
        base.OnCreated();
        Reader.OnSeasonBadgesConfigParsed += LoadBadges;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Reader.OnSeasonBadgesConfigParsed -= LoadBadges;
    }

    void LoadBadges()
    {
        // Badges that share a package lead to a single request, and rows without a package to
        // none.
        foreach (var package in Reader.Badges.Values.Select(badge => badge.Package).Where(name => name.Length > 0).Distinct())
        {
            DeclareBundle(package, managed: true);
            SetBundleAsDownloadable(package, true);
            RequestLoadBundle(package, this);
        }
    }
}

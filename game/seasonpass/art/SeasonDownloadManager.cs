using Gridora.Bundles;

namespace Gridora.SeasonPass;

/// <summary>Downloads the bundles with the seasons' art.</summary>
public sealed class SeasonDownloadManager : SingleBundlesDownloadManager<SeasonDownloadManager>;

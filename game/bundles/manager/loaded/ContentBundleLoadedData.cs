using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>The assets of a managed bundle.</summary>
public sealed record ContentBundleLoadedData(IReadOnlyList<Asset> AllAssets) : AssetBundleLoadedData;

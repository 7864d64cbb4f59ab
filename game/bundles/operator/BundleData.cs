using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>A bundle in memory, and what its load produced.</summary>
sealed record BundleData(FileData Data, Bundle Bundle, AssetBundleLoadedData LoadedData);

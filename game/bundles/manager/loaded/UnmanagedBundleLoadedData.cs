using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>An open bundle, from which the game loads single assets.</summary>
public sealed record UnmanagedBundleLoadedData(Bundle AssetBundleReference) : AssetBundleLoadedData;

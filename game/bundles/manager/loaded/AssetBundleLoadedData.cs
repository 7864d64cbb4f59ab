namespace Gridora.Bundles;

/// <summary>What the load of a bundle produced.</summary>
public abstract record AssetBundleLoadedData;

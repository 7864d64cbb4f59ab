namespace Gridora.Bundles;

/// <summary>Identifies a bundle among all categories.</summary>
public readonly record struct FileData(string Category, string BundleName);

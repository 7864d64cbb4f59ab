namespace Gridora.Bundles;

/// <summary>A folder of bundles with a manifest of its own, on the content server or on this machine.</summary>
public sealed class CategoryDefinitionData(string absolutePath, string category = "")
{
    public string AbsolutePath { get; set; } = absolutePath;

    /// <summary>By default the last component of the path. Once read, it no longer follows the path.</summary>
    public string Category => category.Length > 0 ? category : category = Path.GetFileName(AbsolutePath);
}

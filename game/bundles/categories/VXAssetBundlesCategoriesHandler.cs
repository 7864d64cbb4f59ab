using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>The list of all defined categories. Those defined at run time become children of its node.</summary>
public sealed class VXAssetBundlesCategoriesHandler : Component
{
    readonly List<VXAssetBundlesCategoryDefinition> categories = [];

    public static VXAssetBundlesCategoriesHandler? Instance => field.Alive() ? field : field = World.Find<VXAssetBundlesCategoriesHandler>();

    public void Subscribe(VXAssetBundlesCategoryDefinition definition)
    {
        if (!categories.Contains(definition))
            categories.Add(definition);
    }

    /// <summary>Defines a category, or reuses the one with the same name and path, and moves the manager under it.</summary>
    public VXAssetBundlesCategoryDefinition Subscribe(VXAssetBundlesManager manager, CategoryDefinitionData data, string identifierName)
    {
        var definition = FindDefinition(data) ?? Node.Child(identifierName.Length > 0 ? identifierName + "Category" : data.Category)
            .Add<VXAssetBundlesCategoryDefinition>(created => created.MyDefinition = data);
        if (manager.Node != definition.Node && manager.Node.Parent != definition.Node)
            manager.Node.SetParent(definition.Node, keepPlace: false);
        Subscribe(definition);
        return definition;
    }

    public void Unsubscribe(VXAssetBundlesCategoryDefinition definition) => categories.Remove(definition);

    public bool CategoryIsDefined(CategoryDefinitionData data, out VXAssetBundlesCategoryDefinition? existing) =>
        (existing = FindDefinition(data)) is not null;

    /// <summary>The most recently defined category comes first.</summary>
    public List<CategoryDefinitionData> GetDefinedCategories()
    {
        categories.RemoveAll(definition => !definition.Alive());
        return [.. categories.Select(definition => definition.MyDefinition).OfType<CategoryDefinitionData>().Reverse()];
    }

    VXAssetBundlesCategoryDefinition? FindDefinition(CategoryDefinitionData data) => categories.Find(definition =>
        definition.Alive() && definition.MyDefinition is { } known && known.Category == data.Category && known.AbsolutePath == data.AbsolutePath);
}

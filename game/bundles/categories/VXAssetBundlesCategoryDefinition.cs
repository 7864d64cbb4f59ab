using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>Defines a category for as long as the component lives. It is placed with a static manager, or created by a set-up.</summary>
public sealed class VXAssetBundlesCategoryDefinition : Component
{
    public CategoryDefinitionData? MyDefinition { get; set; }
}

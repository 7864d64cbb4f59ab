/*
 * Carries scene names, not assets, as the result of a load.
 */
namespace Gridora.Bundles;

public sealed record SceneBundleLoadedData(IReadOnlyList<string> SceneNames) : AssetBundleLoadedData;

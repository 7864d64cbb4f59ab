/*
 * Tells a manager's listener which scenes a loaded bundle contains.
 */
namespace Gridora.Bundles;

public interface ILoadSceneBundleListener
{
    void OnSceneBundleLoaded(string bundleName, IReadOnlyList<string> sceneNames);
}

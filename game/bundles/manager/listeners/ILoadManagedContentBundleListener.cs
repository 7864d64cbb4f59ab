/*
 * Hands a manager's listener all assets of a loaded managed bundle.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

public interface ILoadManagedContentBundleListener
{
    void OnManagedContentBundleLoaded(string bundleName, IReadOnlyList<Asset> assets);
}

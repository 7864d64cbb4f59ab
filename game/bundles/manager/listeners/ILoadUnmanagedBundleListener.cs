/*
 * Hands a manager's listener the open bundle instead of its assets.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

public interface ILoadUnmanagedBundleListener
{
    void OnUnmanagedBundleLoaded(string bundleName, Bundle bundle);
}

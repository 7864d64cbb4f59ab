using Gridora.Bundles;
using Gridora.Engine;

namespace Gridora.SeasonPass;

/// <summary>Downloads the bundles with the seasons' art.</summary>
public sealed class SeasonDownloadManager : BundlesDownloadManager
{
    static SeasonDownloadManager? instance;

    static SeasonDownloadManager() => Statics.OnReset(() => instance = null);

    public static SeasonDownloadManager? Get() => instance.Alive() ? instance : null;

    protected override void OnCreated()
    {
        if (instance.Alive())
        {
            Node.Destroy();
            return;
        }

        instance = this;
        base.OnCreated();
    }

    protected override void OnStarted() => InitializeManifest();
}

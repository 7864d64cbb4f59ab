using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>A content manager that exists once, and sets its category up when it starts. A second instance destroys its node.</summary>
public abstract class SingleBundlesDownloadManager<T> : BundlesDownloadManager where T : SingleBundlesDownloadManager<T>
{
    static T? instance;

    static SingleBundlesDownloadManager() => Statics.OnReset(() => instance = null);

    public static T? Get() => instance.Alive() ? instance : null;

    protected override void OnCreated()
    {
        if (instance.Alive())
        {
            Node.Destroy();
            return;
        }

        instance = (T)this;
        base.OnCreated();
    }

    protected override void OnStarted() => InitializeManifest();
}

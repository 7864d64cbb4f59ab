namespace Gridora.Bundles;

/// <summary>Notified when a bundle is released, before its memory is freed. The newest listener is notified first.</summary>
public interface IUnloadBundleListener
{
    void OnBundleUnloaded(string bundleName);
}

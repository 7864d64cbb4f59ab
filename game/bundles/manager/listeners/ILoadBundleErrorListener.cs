namespace Gridora.Bundles;

/// <summary>Notified when the load of a bundle is given up.</summary>
public interface ILoadBundleErrorListener
{
    void OnBundleLoadingError(string bundleName);
}

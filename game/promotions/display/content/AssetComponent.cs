/*
 * Requests an asset by bundle and name and passes it to the subclass through
 * OnAssetSuccessfullyLoaded. Setting a name loads nothing; ReloadComponent must follow, as
 * PromoSetComponent does after an accepted operation.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Loads an asset through the delivery delegate, and releases everything it has loaded when it is destroyed.</summary>
public abstract class AssetComponent<T> : ReloadableComponent, IPromoSetTarget where T : Asset
{
    public string assetName = "";
    public string assetBundleName = "";

    readonly HashSet<(string Bundle, string Asset)> dataToUnload = [];

    public void SetAssetName(string name) => assetName = name;

    public void SetAssetBundleName(string name) => assetBundleName = name;

    public bool ApplySetOperation(string methodName, object value)
    {
        switch (methodName, value)
        {
            case (nameof(SetAssetName), string name):
                SetAssetName(name);
                return true;
            case (nameof(SetAssetBundleName), string name):
                SetAssetBundleName(name);
                return true;
            default:
                return false;
        }
    }

    public override void ReloadComponent()
    {
        IsReady = false;
        var requested = (assetBundleName, assetName);
        // Recorded before the load ends, so a request still under way at destruction is released
        // too; the set keeps a repeated pair from being released twice.
        dataToUnload.Add(requested);
        PromoManager.DeliveryDelegate?.LoadGameAsset<T>(assetBundleName, assetName, asset =>
        {
            // The names may have changed while the asset was loading, and an outdated answer must
            // not replace the newer one.
            if (asset is not null && this.Alive() && requested == (assetBundleName, assetName))
                OnAssetSuccessfullyLoaded(asset);
            // Set for a null asset too, so that PromoSetComponent's wait can end.
            IsReady = true;
        });
    }

    protected abstract void OnAssetSuccessfullyLoaded(T asset);

    protected override void OnDestroyed()
    {
        foreach (var (bundle, asset) in dataToUnload)
            PromoManager.DeliveryDelegate?.UnloadGameAsset(bundle, asset);
    }
}

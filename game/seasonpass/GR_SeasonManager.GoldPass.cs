using Gridora.Analytics;
using Gridora.Engine;
using Gridora.Shop;

namespace Gridora.SeasonPass;

// The gold pass, which opens the premium track for one season.
public sealed partial class GR_SeasonManager
{
    /// <summary>Raised after a purchase, and when a status brings the pass for the season already shown.</summary>
    public event Action? OnPlayerBecomePremium;

    public bool IsPremiumUser { get; private set; }

    public bool IsPassPurchaseAvailable => !HasExpired && GetConfigurationData() is { } season && InApps?.IsProductAvailable(season.PassPurchase) == true;

    static GR_InApps? InApps => GR_InApps.Instance;

    public string GetPassPurchasePrice() => GetConfigurationData() is { } season && InApps is { } inApps ? inApps.GetPriceString(season.PassPurchase) : "...";

    public void OnBuyPass()
    {
        if (GetConfigurationData() is not { } season)
            return;
        // First, because the store's dialogs change the current screen.
        GR_Analytics.Instance?.OnSeasonPassPurchasing();
        InApps?.PurchaseProduct(season.PassPurchase);
    }

    public void OnPassPurchased(string productId)
    {
        if (State == SeasonState.INACTIVE || productId != GetConfigurationData()?.PassPurchase)
            return;
        IsPremiumUser = true;
        SyncAllPremiumItemStatus();
        Guarded.Raise(OnPlayerBecomePremium);
    }

    void SyncAllPremiumItemStatus()
    {
        foreach (var rank in Ranks.Keys)
            SyncPreviousItemStatus(rank, PrizeType.PREMIUM1, rank > ActualProgressionData.Rank ? ItemDataStatus.UNCLAIMABLE : ItemDataStatus.CLAIMABLE);
    }

    void FollowPurchases() => InApps?.OnPurchaseCompleted += OnPurchaseCompleted;

    void UnfollowPurchases() => InApps?.OnPurchaseCompleted -= OnPurchaseCompleted;

    void OnPurchaseCompleted(InAppPurchase purchase, ProductData productData)
    {
        if (!productData.IsSeasonPass)
            return;
        if (purchase.result == InAppPurchase.Result.Success)
        {
            OnPassPurchased(productData.ID);
            GR_Analytics.Instance?.OnSeasonPassPurchased(productData.ID);
        }
        else
            // A pass that was restored or validated late: only the server knows which season it went to.
            RequestSeasonUpdate();
    }
}

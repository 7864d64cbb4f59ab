using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rules;
using Varnu.Lobby;

namespace Gridora.Shop;

/// <summary>Purchases with gold. The server decides; a reply that arrives after the timeout still counts.</summary>
public sealed class GR_SoftPurchase : BaseManager, TimeOutListener
{
    const float TimeoutSeconds = 5;

    readonly TimeOut timeout = new("soft_purchase_timeout");
    Action<SoftPurchaseResponse>? resultCallback;

    static GR_SoftPurchase() => Statics.OnReset(() => OnShopWalletUpdate = null);

    /// <summary>Raised with the price and the goods of a successful purchase.</summary>
    public static event Action<WalletUpdates>? OnShopWalletUpdate;

    /// <summary>False for an id that the catalogue lacks.</summary>
    public bool CanAfford(string catalogueId) =>
        PurchasesConfigurationReader.Get.GetProductData(catalogueId) is { } row
        && PlayerData.UserWallet.HasEnoughGold((uint)Math.Max(0, row.PurchasePrice));

    /// <summary>Buys the item, or opens the shop's gold tab if the player cannot afford it. The callback runs only on a reply.</summary>
    public void DoSoftPurchase(string catalogueId, Action<SoftPurchaseResponse>? callback = null)
    {
        if (PurchasesConfigurationReader.Get.GetProductData(catalogueId) is null)
        {
            GR_InAppsUiHelper.ShowUiFeedback_Failed();
            return;
        }

        if (!CanAfford(catalogueId))
        {
            UIShopPopup.OpenTab(UIShopPopup.GoldTab);
            return;
        }

        GR_InAppsUiHelper.ShowFeedback_Processing();
        timeout.StartTimeOut();
        Network.GetMessage<SoftPurchaseMessage>()?.Send(catalogueId);
        resultCallback = callback;
    }

    public void OnTimeOut(string timeoutId) => GR_InAppsUiHelper.ShowUiFeedback_TimeOut();

    protected override void OnStarted()
    {
        timeout.SetComponent(this);
        timeout.SetTimeOutListener(this);
        timeout.SetTimeOutSeconds(TimeoutSeconds);
        Network.SubscribeUntilDisabled<SoftPurchaseMessage>(this, OnResponse);
    }

    void OnResponse(FromServer message)
    {
        var response = message.SoftPurchaseResponse;
        timeout.StopTimeOut();
        GR_PromoEvents.TriggerPurchaseEvents(response.Success is not null, response.PurchaseId);
        if (response.Success is null)
            GR_InAppsUiHelper.ShowUiFeedback_Failed();
        else if (response.Success.Updates.Count == 0)
            GR_InAppsUiHelper.HideUiFeedback();
        else
        {
            Guarded.Raise(OnShopWalletUpdate, response.Success);
            GR_InAppsUiHelper.ShowUiFeedback_Success(response.Success);
        }

        if (response.Success is not null)
            GR_RuledActions.Instance?.OnSoftPurchase(response.PurchaseId);
        GR_Analytics.Instance?.OnSoftPurchaseEvent(response.SoftPurchaseEventId);
        resultCallback?.Invoke(response);
    }
}

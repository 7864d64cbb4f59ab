/*
 * Supplies sample screens of the shop, acquisition and store dialog popups. Each sample pairs a
 * popup type with a setup action, and a second sample of the same type carries a suffix to tell it
 * apart. Goods and ShowGold prepare the data that needs more than one call.
 */
using Gridora.Core;
using Gridora.Platform;
using Gridora.Shop;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.Lobby;

namespace Gridora.Tests.Shop;

public sealed class ShopSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Popup<UIShopPopup>(shop => shop.EnablePacksTab(true)),
        ScreenSample.Popup<UIShopPopup>(ShowGold, "Gold"),
        ScreenSample.Popup<UIAcquisitionPopup>(popup => popup.Setup(Goods(("xp", 300), ("energy", 1500), ("hard_currency", 120)))),
        ScreenSample.Popup<UIAcquisitionPopup>(popup => popup.Setup(null), "WithoutGoods"),
        ScreenSample.Popup<UIStoreDialogPopup>(popup => popup.Setup(PurchasesConfigurationReader.Get.GetProductData("gold_large"), "$9.99", _ => { })),
    ];

    static WalletUpdates Goods(params (string Product, int Amount)[] goods) =>
        new() { Updates = { goods.Select(good => new WalletUpdates.Types.Update { ProductId = good.Product, DeltaAmount = good.Amount }) } };

    static void ShowGold(UIShopPopup shop)
    {
        GR_InApps.Instance!.LoadProducts(PurchasesConfigurationReader.Get.GetProductIdsList(GR_InApps.TYPE_INAPP), []);
        // The active tab is chosen before Init, which builds the shop with it.
        Managers.Get<GR_NavigationManager>()!.SetShopActiveTab(UIShopPopup.GoldTab);
        shop.Init();
        // The collect button makes way for the countdown, which shows the free gold as already
        // taken.
        shop.goldFreeProduct.ShowCollectButton(false);
        shop.goldFreeProduct.ShowCountdown("shop_free_gold", 1, 9000);
    }
}

using Gridora.Core;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Offer buttons buy a catalogue item or lead into the shop.</summary>
public sealed class GR_ActionDelegate : DefaultActionDelegate
{
    public override ActionResult Purchase(ActionParameters parameters)
    {
        var id = parameters.ActionConfigParameter;
        if (PurchasesConfigurationReader.Get.GetProductData(id) is not { PurchaseType: GR_InApps.SOFT_PURCHASE })
        {
            GR_InApps.Instance?.PurchaseProduct(id);
            return ActionResult.Delayed;
        }

        // No request would be sent, so no outcome would ever arrive.
        if (Managers.Get<GR_SoftPurchase>() is not { } shop || !shop.CanAfford(id))
        {
            UIShopPopup.OpenTab(UIShopPopup.GoldTab);
            return ActionResult.Fail;
        }

        shop.DoSoftPurchase(id, response =>
        {
            PromoManager.ActionDelegate.OnPurchaseComplete(id, response.Success is not null);
            // After a refusal, the feedback popup shows the reason.
            if (response.Success is not null)
                GR_InAppsUiHelper.HideUiFeedback();
            UIWrapper.ClosePopup<UIPromoPopup>();
        });
        return ActionResult.Delayed;
    }

    public override void OnPurchaseComplete(string transactionId, bool success)
    {
        base.OnPurchaseComplete(transactionId, success);
        // If the process were killed before the next regular write, a one-time offer would be sold again.
        if (success)
            StorageUtils.Flush();
    }

    /// <summary>The parameter is "RedirectToPage|shop", optionally followed by "|tab" and "|part of a banner's name".</summary>
    public override ActionResult RedirectToTarget(ActionParameters parameters)
    {
        if (parameters.ActionConfigParameter.Split('|') is not ["RedirectToPage", "shop", .. var rest])
            return ActionResult.Fail;
        if (rest is [_, { Length: > 0 } banner, ..])
            UIShopOfferSection.FirstPromoBannerToShow = banner;
        UIShopPopup.OpenTab(rest.FirstOrDefault() switch { "gold" => UIShopPopup.GoldTab, "packs" => UIShopPopup.PacksTab, _ => UIShopPopup.EnergyTab });
        (UIWrapper.CurrentPopup as UIShopPopup)?.PointOutOffers();
        return ActionResult.Success;
    }
}

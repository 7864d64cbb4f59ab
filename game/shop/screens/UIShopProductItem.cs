using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.Rewards;
using Gridora.Ui;

namespace Gridora.Shop;

/// <summary>A tile that sells one item of the catalogue. Build it with <see cref="ShopParts.ProductTile"/>.</summary>
public sealed class UIShopProductItem : Component
{
    /// <summary>The catalogue id. An active offer may replace it with another item.</summary>
    public string productId = "";
    public LocalizedRichText productName = null!;
    public LocalizedRichText productPrice = null!;
    public Node productIconContainer = null!;
    public Node productPriceIcon = null!;
    public Node specialOffer = null!;
    public LocalizedRichText specialOfferPercentage = null!;
    public LocalizedRichText specialOfferOldAmount = null!;
    public UIButtonWrapper purchaseButton = null!;

    ProductData? productData;

    /// <summary>Whether the tile sells another item than usual, because an offer is active.</summary>
    public bool IsReplacedByOffer => productData is not null && productData.ID != productId;

    /// <summary>Fills the tile, or hides it while the catalogue lacks its item. Only the first call creates the icon.</summary>
    public void Setup()
    {
        if (productData is null && (productData = PurchasesConfigurationReader.Get.GetProductData(productId)) is not null)
            DatabaseRequester.ShopRequest.GetProductGameObject(productData.PurchaseImage)?.Copy(productIconContainer);
        Node.SetActive(productData is not null);
        Refresh();
    }

    public void Refresh()
    {
        if (productData is null)
            return;
        // The server charges by the current sheet, so the tile must not keep showing an old price.
        var catalogue = PurchasesConfigurationReader.Get;
        var replacement = GR_PromoStoreChanges.Instance?.GetStoreChangeInfoForProduct(productId).ProductIdToActivate;
        var row = productData = catalogue.GetProductData(replacement) ?? catalogue.GetProductData(productId) ?? productData;
        productName.Text = Separated(row.Amount);
        specialOffer.SetActive(row.FreePercentage > 0);
        specialOfferOldAmount.Node.SetActive(row.FreePercentage > 0);
        specialOfferPercentage.Text = $"+{row.FreePercentage}%";
        specialOfferOldAmount.Text = Separated(row.PreviousAmount);
        productPriceIcon.SetActive(row.PurchaseType == GR_InApps.SOFT_PURCHASE);
        if (row.PurchaseType == GR_InApps.SOFT_PURCHASE)
            productPrice.Text = row.PurchasePrice.ToString();
        var isAvailable = row.PurchaseType != GR_InApps.TYPE_INAPP || GR_InApps.Instance?.IsProductAvailable(row.ID) == true;
        purchaseButton.Interactable = isAvailable;
        purchaseButton.SetButtonGrayScale(!isAvailable);
        if (row.PurchaseType == GR_InApps.TYPE_INAPP)
            productPrice.Text = GR_InApps.Instance?.GetPriceString(row.ID) ?? GR_InApps.PriceNotAvailable;
    }

    protected override void OnCreated() => purchaseButton.AddListener(Buy);

    static string Separated(decimal amount) => GrammaticalUtils.ConvertToSeparatedString(amount);

    void Buy()
    {
        if (productData?.PurchaseType == GR_InApps.SOFT_PURCHASE)
            Managers.Get<GR_SoftPurchase>()?.DoSoftPurchase(productData.ID, response =>
            {
                if (response.Success is not null)
                    UIWrapper.ClosePopup<UIRewardLinksPopup>();
            });
        else if (productData?.PurchaseType == GR_InApps.TYPE_INAPP)
        {
            GR_InApps.Instance?.PurchaseProduct(productData.ID);
            UIWrapper.ClosePopup<UIRewardLinksPopup>();
        }
    }
}

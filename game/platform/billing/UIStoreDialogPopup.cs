/*
 * Shows a product with its price and passes the player's choice to the callback given to Setup.
 * Buttons and closing both end in Report, which lets only the first answer through.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>The payment dialog of the simulated store. Closing it in any other way than by a button cancels the purchase.</summary>
public sealed class UIStoreDialogPopup : UIPopup
{
    public Image icon = null!;
    public LocalizedRichText product = null!;
    public LocalizedRichText price = null!;
    public UIButtonWrapper approve = null!;
    public UIButtonWrapper cancel = null!;
    public UIButtonWrapper fail = null!;
    public UIButtonWrapper leavePending = null!;

    Action<StoreChoice>? onChoice;

    public void Setup(ProductData? row, string priceText, Action<StoreChoice> chosen)
    {
        onChoice = chosen;
        price.Text = priceText;
        icon.Sprite = DatabaseRequester.ShopRequest.GetProductGameObject(row?.PurchaseImage)?.Get<Image>()?.Sprite;
        var packs = PurchasesExtraProductsConfigurationReader.Get;
        // A plain product shows its amount before its name, so 50 units get the prefix "50 ".
        // Season passes and packs have names of their own and no prefix; a missing row takes the
        // pack branch with amount 0.
        var isPlain = row is { Amount: > 0, IsSeasonPass: false } && !packs.ProductIsPackPurchase(row.ID);
        product.prefix = isPlain ? new(GrammaticalUtils.ConvertToSeparatedString((decimal)row!.Amount) + " ") : null;
        product.ShowNumber(
            isPlain ? "product_" + row!.ProductId : row is { IsSeasonPass: true } ? "store_item_pass" : packs.GetNameId(row?.ID), (long)(row?.Amount ?? 0));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        approve.AddListener(() => Choose(StoreChoice.Approve));
        cancel.AddListener(() => Choose(StoreChoice.Cancel));
        fail.AddListener(() => Choose(StoreChoice.Fail));
        leavePending.AddListener(() => Choose(StoreChoice.Pending));
    }

    protected override void OnHideStart() => Report(StoreChoice.Cancel);

    /// <summary>
    /// Reporting must come before closing: OnHideStart reports Cancel, which would otherwise be the
    /// answer to every button.
    /// </summary>
    void Choose(StoreChoice choice)
    {
        Report(choice);
        UIWrapper.ClosePopup(this);
    }

    /// <summary>
    /// The callback is cleared before it is invoked, so the Cancel that follows when the popup
    /// hides finds nothing to call.
    /// </summary>
    void Report(StoreChoice choice)
    {
        var chosen = onChoice;
        onChoice = null;
        chosen?.Invoke(choice);
    }
}

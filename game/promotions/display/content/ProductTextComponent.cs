/*
 * Builds a text from one piece of product data. Set data supplies the ids through
 * ApplySetOperation, ReloadComponent asks the product delegate for the value that Operation
 * selects, PromoTexts puts it into the template, and the subclass writes the result.
 */
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Shows a product's price, amount, description or discount.</summary>
public abstract class ProductTextComponent : ReloadableComponent, IPromoSetTarget
{
    public string productId = "";
    public string transactionId = "";

    /// <summary>A text with a placeholder for the value, or its id; empty for the value alone.</summary>
    public string OriginalString { get; set; } = "";

    /// <summary>
    /// When true, a non-empty OriginalString is taken as an id and looked up on each reload.
    /// </summary>
    public bool LocalizeString { get; set; }

    /// <summary>
    /// Decides which id must be set: the product description uses productId, the amount uses both,
    /// and the other operations use transactionId.
    /// </summary>
    public ProductInfoOperation Operation { get; set; }

    public void SetProductId(string id) => productId = id;

    public void SetTransactionId(string id) => transactionId = id;

    public virtual bool ApplySetOperation(string methodName, object value)
    {
        switch (methodName, value)
        {
            case (nameof(SetProductId), string id):
                SetProductId(id);
                return true;
            case (nameof(SetTransactionId), string id):
                SetTransactionId(id);
                return true;
            default:
                return false;
        }
    }

    public override void ReloadComponent()
    {
        var products = PromoManager.ProductInfoDelegate;
        var value = Operation switch
        {
            ProductInfoOperation.GetPrice => products.GetPrice(transactionId),
            ProductInfoOperation.GetTransactionDescription => products.GetTransactionDescription(transactionId),
            ProductInfoOperation.GetProductDescription => products.GetProductDescription(productId),
            ProductInfoOperation.GetAmount => products.GetAmount(productId, transactionId),
            ProductInfoOperation.GetUndiscountedPrice => products.GetUndiscountedPrice(transactionId),
            ProductInfoOperation.GetDiscountPercentage => products.GetDiscountPercentage(transactionId),
            _ => "",
        };
        // With the value "4.99" and an empty OriginalString the text is "4.99"; an empty value
        // gives an empty text, so a template never appears without its value.
        SetComponentText(PromoTexts.Fill(PromoTexts.GetTemplate(OriginalString, LocalizeString), value));
        IsReady = true;
    }

    protected abstract void SetComponentText(string text);
}

/*
 * Puts a list of buttons and a list of nodes into one shared on or off state, worked out from a
 * condition. ReloadComponent runs on enabling and leads through EvaluateCondition to
 * SetElementsInteractable; UIPromoGfx.RefreshPrices evaluates again, inactive components included.
 * A new product id shows its effect only at the next evaluation.
 */
using Gridora.Engine;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Switches buttons and nodes of a visual on or off by a condition.</summary>
public sealed class UIElementsDisableCondition : ReloadableComponent, IPromoSetTarget
{
    /// <summary>The game has no items to own, so the first is always met and the second never.</summary>
    public enum Condition { SingleItemOwned, AllItemsOwned, PurchaseProductIsAvailable }

    public List<UIButtonWrapper> buttons = [];
    public List<Node> elements = [];
    public Condition condition;
    public string purchaseProductId = "";

    public void SetPurchaseProductId(string id) => purchaseProductId = id;

    /// <summary>
    /// A wrong method name or a value that is not a string, null included, returns false and leaves
    /// the id as it was.
    /// </summary>
    public bool ApplySetOperation(string methodName, object value)
    {
        if (methodName != nameof(SetPurchaseProductId) || value is not string id)
            return false;
        SetPurchaseProductId(id);
        return true;
    }

    public override void ReloadComponent()
    {
        EvaluateCondition();
        IsReady = true;
    }

    public void EvaluateCondition()
    {
        // Only the product condition asks the store. While there is no store instance, buttons and
        // nodes keep the state they already have.
        if (condition != Condition.PurchaseProductIsAvailable)
            SetElementsInteractable(condition == Condition.SingleItemOwned);
        else if (GR_InApps.Instance is { } store)
            SetElementsInteractable(store.IsProductAvailable(purchaseProductId));
    }

    public void SetElementsInteractable(bool interactable)
    {
        foreach (var button in buttons.Where(button => button.Alive()))
        {
            button.Interactable = interactable;
            button.SetButtonGrayScale(!interactable);
        }

        foreach (var element in elements.Where(element => element.Alive()))
            element.SetActive(interactable);
    }

    protected override void OnEnabled() => ReloadComponent();
}

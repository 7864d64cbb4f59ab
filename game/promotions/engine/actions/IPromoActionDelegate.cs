namespace Gridora.Promotions;

/// <summary>Runs the actions of offer buttons.</summary>
public interface IPromoActionDelegate
{
    ActionResult RedirectToTarget(ActionParameters parameters);

    ActionResult Purchase(ActionParameters parameters);

    /// <summary>The game reports the end of a purchase that <see cref="Purchase"/> started.</summary>
    void OnPurchaseComplete(string transactionId, bool success);

    ActionResult OpenURL(ActionParameters parameters);

    ActionResult Dismiss(ActionParameters parameters);

    /// <summary>The action type that analytics reports for a method name.</summary>
    string MapActionTypeName(string methodName);
}

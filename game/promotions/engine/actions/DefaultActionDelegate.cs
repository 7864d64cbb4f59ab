using Gridora.Engine;

namespace Gridora.Promotions;

public class DefaultActionDelegate : IPromoActionDelegate
{
    /// <summary>Shows the offer on the display type that the parameter names.</summary>
    public virtual ActionResult RedirectToTarget(ActionParameters parameters) =>
        ResultOf(PromoManager.ShowOfferForDisplayType(parameters.ActionConfigParameter, parameters.Offer));

    public virtual ActionResult Purchase(ActionParameters parameters) => ActionResult.Fail;

    public virtual void OnPurchaseComplete(string transactionId, bool success) => ActionManager.NotifySuccess(ActionConfig.Purchase, transactionId, success);

    /// <summary>Fails for anything but an http or https address.</summary>
    public virtual ActionResult OpenURL(ActionParameters parameters) =>
        ResultOf(parameters.ActionConfigParameter.Length > 0 && Web.Open(parameters.ActionConfigParameter));

    /// <summary>The action's dismiss flags do the closing.</summary>
    public virtual ActionResult Dismiss(ActionParameters parameters) => ActionResult.Success;

    public virtual string MapActionTypeName(string methodName) => methodName switch
    {
        ActionConfig.RedirectToTarget => "redirect",
        ActionConfig.Purchase => "purchase",
        ActionConfig.OpenURL => "url",
        ActionConfig.Dismiss => "dismiss",
        _ => methodName,
    };

    static ActionResult ResultOf(bool success) => success ? ActionResult.Success : ActionResult.Fail;
}

/*
 * Takes a button press through to its outcome. ExecuteAction checks the limit, runs the method
 * through PromoManager.ActionDelegate and either applies the result in ProcessOutcome or parks the
 * action in waitingActions. NotifySuccess later takes a parked action out, and Complete applies
 * the reported outcome to the offer. If the offer is not loaded by then, the outcome stays with
 * the action until CompleteReportedActions runs, which therefore has to follow the loading of the
 * offers. The dictionary is static and mirrored in the PromoSystem storage domain, so a change
 * that must survive a restart has to be followed by SaveWaitingActions.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Runs offer actions and applies their outcomes. Delayed actions are stored, so that they complete even after a restart.</summary>
public static class ActionManager
{
    const string SaveKey = "Corvane.PromoSystem.WaitingActions";
    const string FormerSaveKey = "Corvane.Promosystem.WaitingAction";

    /// <summary>
    /// Each lambda reads PromoManager.ActionDelegate when it is called, so a delegate that is
    /// replaced later takes effect. The keys are also the method names that CampaignValidator
    /// accepts.
    /// </summary>
    static readonly Dictionary<string, Func<ActionParameters, ActionResult>> methods = new()
    {
        [ActionConfig.Purchase] = parameters => PromoManager.ActionDelegate.Purchase(parameters),
        [ActionConfig.RedirectToTarget] = parameters => PromoManager.ActionDelegate.RedirectToTarget(parameters),
        [ActionConfig.OpenURL] = parameters => PromoManager.ActionDelegate.OpenURL(parameters),
        [ActionConfig.Dismiss] = parameters => PromoManager.ActionDelegate.Dismiss(parameters),
    };

    static Dictionary<string, WaitingAction> waitingActions = [];

    static ActionManager() => Statics.OnReset(ClearWaitingActions);

    /// <summary>
    /// Looked up on each use, because a reset of the statics replaces the instance.
    /// </summary>
    static PromoSystem Promos => PromoSystem.Instance;

    public static bool IsMethodName(string name) => methods.ContainsKey(name);

    /// <summary>
    /// Purchase with the parameter gems gives Purchase_gems. A report finds its action only if it
    /// passes the same parameter that the action was configured with.
    /// </summary>
    public static string GenerateWaitingActionKey(string methodName, string parameter) => $"{methodName}_{parameter}";

    public static void ExecuteAction(ActionConfig action, Offer offer, IPromotionComponent? component)
    {
        // A limit of 2 lets the action run at counts 0 and 1 and stops it at 2. Only successes are
        // counted, so failed and still waiting runs don't use up the limit. A refused run ends
        // silently, without a click event or an outcome event.
        if (component is null || (action.ActionLimit != 0 && offer.GetActionCount(action.ActionId) >= action.ActionLimit)
            || !methods.TryGetValue(action.MethodName, out var method))
            return;
        // Sent before the method runs, so the click is reported whatever the outcome is.
        if (component.ShouldSendAnalyticsEvents)
            PromoAnalytics.SendClickEvent(
                action.ActionId, PromoManager.ActionDelegate.MapActionTypeName(action.MethodName), action.Parameter,
                PromoAnalytics.InteractionType.Action, offer.Config, component.GetMainDisplayType(true).GetName(), component.DisplayGenerationType);
        var result = method(new ActionParameters(offer, action.Parameter));
        if (result != ActionResult.Delayed)
            ProcessOutcome(offer, action, component, result == ActionResult.Success);
        else if (waitingActions.TryAdd(KeyOf(action), new WaitingAction(action, component.GetMainDisplayType(false))))
            SaveWaitingActions();
    }

    /// <summary>
    /// Completes the delayed action with that method and parameter, if one is waiting. If its offer is not loaded yet, the outcome is kept
    /// for <see cref="CompleteReportedActions"/>.
    /// </summary>
    public static void NotifySuccess(string methodName, string parameter, bool success)
    {
        // Removing the entry first means that a second report of the same outcome finds nothing
        // and is ignored.
        if (waitingActions.Remove(GenerateWaitingActionKey(methodName, parameter), out var waiting))
            Complete(waiting, success);
    }

    /// <summary>Drops a delayed action whose outcome will never be reported.</summary>
    public static void CancelDelayedAction(string methodName, string parameter)
    {
        if (waitingActions.Remove(GenerateWaitingActionKey(methodName, parameter)))
            SaveWaitingActions();
    }

    /// <summary>Completes the actions whose outcome was reported before their offers had been loaded.</summary>
    public static void CompleteReportedActions()
    {
        // Works on a copy, because Complete puts an entry back if its offer is still not loaded.
        // The Remove check skips entries that an earlier completion in this loop has already taken
        // out.
        foreach (var (key, waiting) in waitingActions.ToArray())
            if (waiting.Outcome is { } success && waitingActions.Remove(key))
                Complete(waiting, success);
    }

    public static void LoadWaitingActions()
    {
        if (Promos.LoadFromPromoSystemDomain<Dictionary<string, WaitingAction>>(SaveKey, out var stored))
        {
            waitingActions = stored;
            return;
        }

        waitingActions = [];
        // The record under the former key is a plain list of actions without display types, so
        // each gets the invalid one. Of two actions with the same key the first is kept. The
        // result is saved under the current key, so the conversion is not repeated.
        if (!Promos.LoadFromPromoSystemDomain<List<ActionConfig>>(FormerSaveKey, out var actions))
            return;
        foreach (var action in actions)
            waitingActions.TryAdd(KeyOf(action), new WaitingAction(action, new DisplayType(DisplayType.InvalidValue)));
        Promos.DeleteFromPromoSystemDomain(FormerSaveKey);
        SaveWaitingActions();
    }

    /// <summary>Does not write to the store.</summary>
    public static void ClearWaitingActions() => waitingActions.Clear();

    /// <summary>Does not write to the store.</summary>
    public static void RemoveActionsForOffer(string offerName)
    {
        // Dictionary allows Remove during enumeration; adding an entry here would make the loop
        // throw.
        foreach (var (key, waiting) in waitingActions)
            if (waiting.ActionConfig.OfferName == offerName)
                waitingActions.Remove(key);
    }

    /// <summary>Removes the actions of offers that have no stored state, because their campaign is no longer listed.</summary>
    public static void RemoveActionsOfDeletedOffers()
    {
        var domains = StorageUtils.GetDomains();
        // Offers are stored under their names in the domain of their campaign, so a name found in
        // no domain has no state left. DeleteOldData has to delete the domains before it calls
        // this.
        foreach (var name in waitingActions.Values.Select(waiting => waiting.ActionConfig.OfferName).Distinct().ToArray())
            if (!domains.Any(domain => StorageUtils.Exists(name, domain)))
                RemoveActionsForOffer(name);
    }

    static void Complete(WaitingAction waiting, bool success)
    {
        var action = waiting.ActionConfig;
        // The component is null if none is registered for the display type any more; the outcome
        // is applied all the same.
        if (Promos.GetOffer(action.OfferName) is { } offer)
            ProcessOutcome(offer, action, Promos.ComponentPerDisplayType.GetValueOrDefault(waiting.DisplayType), success);
        else
            // Under a key of its own, so that the next purchase of the same product can wait meanwhile.
            waitingActions[$"{action.OfferName}/{KeyOf(action)}"] = waiting with { Outcome = success };
        SaveWaitingActions();
    }

    static void ProcessOutcome(Offer offer, ActionConfig action, IPromotionComponent? component, bool success)
    {
        var suffix = $"{offer.Config.OfferName}_{action.ActionId}";
        if (success)
        {
            offer.IncreaseActionCount(action.ActionId);
            // Tested after the increase and for equality, so with a limit of 3 the step from 2 to
            // 3 is the one that triggers the limit's effects. A limit of 0 can't match a positive
            // count.
            var atLimit = offer.GetActionCount(action.ActionId) == action.ActionLimit;
            if (atLimit)
                PromoEventDispatcher.PublishPromoEvent($"ActionLimitReached_{suffix}");
            offer.OnActionSuccess(
                dismiss: action.ActionDismissesVisual || (atLimit && action.LimitDismissesVisual),
                deactivate: atLimit && action.LimitDeactivatesOffer,
                kill: atLimit && action.LimitKillsOffer,
                component);
        }

        PromoEventDispatcher.PublishPromoEvent(success ? $"ActionSuccess_{suffix}" : $"ActionFailure_{suffix}");
        // Comes last and covers the whole campaign, so that changes made by listeners of the
        // events above are stored too.
        Promos.SaveCampaignData(offer.Config.CampaignId);
    }

    static string KeyOf(ActionConfig action) => GenerateWaitingActionKey(action.MethodName, action.Parameter);

    static void SaveWaitingActions() => Promos.SaveInPromoSystemDomain(SaveKey, waitingActions);
}

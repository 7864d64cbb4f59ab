using Gridora.Engine;
using Gridora.Shop;

namespace Gridora.Rules;

/// <summary>
/// Lets a layout show, enable or lock elements depending on the game's state. The rules are evaluated at the start, when the store's
/// products have been loaded and when an offer's data arrives, but not whenever the state changes.
/// </summary>
public sealed class UIElementsActivationController : Component, GR_InAppsPricesRefreshListener
{
    /// <summary>Also evaluates whenever it is enabled again, because a closed screen is kept and reused.</summary>
    public bool runOnStart;

    public List<ActivationRules> rules = [];

    readonly Dictionary<string, string> parameterReplacements = [];
    bool hasStarted;

    public void SetParameterReplacement(string key, string value) => parameterReplacements[key] = value;

    public void RefreshPrices() => EvaluateRules();

    public void EvaluateRules()
    {
        foreach (var rule in rules)
        {
            var value = rule.Conditions.Find(condition => condition.Evaluate(rule.ConditionType, parameterReplacements))?.ValueOnCondition ?? rule.DefaultValue;
            foreach (var target in rule.Targets)
                target.Activate(value);
        }
    }

    protected override void OnEnabled()
    {
        this.FollowPrices();
        if (runOnStart && hasStarted)
            EvaluateRules();
    }

    protected override void OnStarted()
    {
        hasStarted = true;
        if (runOnStart)
            EvaluateRules();
    }
}

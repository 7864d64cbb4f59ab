namespace Gridora.Rules;

/// <summary>Runs the definitions of named events. It keeps no state during a call, so an action may fire another event.</summary>
public sealed class RuledActions
{
    ILookup<string, RuleDefinition> rulesByEvent = Array.Empty<RuleDefinition>().ToLookup(definition => definition.EventName);

    public void DefineRulesByEvent(ILookup<string, RuleDefinition> definitions) => rulesByEvent = definitions;

    /// <summary>Each definition sees the effects of those above it. An exception ends the event and reaches the caller.</summary>
    public void TryExecuteRulesForEvent(string eventName)
    {
        foreach (var definition in rulesByEvent[eventName])
        {
            if (!definition.IsEnabled)
                continue;
            // Both are always evaluated, because a condition may consume a stored value.
            var isSuppressed = definition.IsSuppressed();
            if (definition.ConditionIsMet() && !isSuppressed)
                foreach (var action in definition.RuleActions)
                    action.Execute();
        }
    }
}

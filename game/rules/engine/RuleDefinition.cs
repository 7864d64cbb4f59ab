namespace Gridora.Rules;

/// <summary>What to do when an event is fired, and under which conditions.</summary>
public sealed record RuleDefinition(string EventName, bool IsEnabled, Rule Rule, IReadOnlyList<RuleAction> RuleActions, Rule? SuppressionRule)
{
    public bool IsSuppressed() => SuppressionRule?.ConditionIsMet() ?? false;

    public bool ConditionIsMet() => Rule.ConditionIsMet();
}

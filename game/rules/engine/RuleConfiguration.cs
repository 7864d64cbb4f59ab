namespace Gridora.Rules;

/// <summary>A row of the sheet "ruledActions", with its cells as raw JSON values.</summary>
public sealed record RuleConfiguration(string EventName, bool IsEnabled, object? RuleJson, object? SuppressionRuleJson, object? RuleAction);

using Gridora.Engine;

namespace Gridora.Rules;

/// <summary>Switches its targets to the value of the first condition that holds, or else to the default value.</summary>
/// <param name="ConditionType">One of the types of <see cref="GR_EvaluatorFactory"/>.</param>
[Data]
public sealed record ActivationRules(List<Target> Targets, string? ConditionType, List<Condition> Conditions, bool DefaultValue);

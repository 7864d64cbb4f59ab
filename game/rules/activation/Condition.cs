using Gridora.Engine;

namespace Gridora.Rules;

/// <param name="Parameter">The evaluator's argument, or a key of the controller's parameter replacements.</param>
/// <param name="ValueOnCondition">Applied to the rule's targets if the condition holds.</param>
[Data]
public sealed record Condition(string? Parameter, bool ValueOnCondition)
{
    public bool Evaluate(string? conditionType, IReadOnlyDictionary<string, string> parameterReplacements) =>
        Parameter is not null && ElementsActivationEvaluatorBuilder.Build(conditionType)(parameterReplacements.GetValueOrDefault(Parameter, Parameter));
}

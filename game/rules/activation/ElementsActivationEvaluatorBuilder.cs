using Gridora.Engine;

namespace Gridora.Rules;

/// <summary>Finds the evaluator of a condition type. Until a factory is installed, every condition is false.</summary>
public static class ElementsActivationEvaluatorBuilder
{
    static ElementsActivationEvaluatorBuilder() => Statics.OnReset(() => Factory = null);

    public static Func<string?, Evaluator?>? Factory { get; set; }

    public static Evaluator Build(string? conditionType) => Factory?.Invoke(conditionType) ?? (_ => false);
}

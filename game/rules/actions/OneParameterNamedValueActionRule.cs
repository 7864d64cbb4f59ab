namespace Gridora.Rules;

/// <summary>An action with the parameters <c>{"value": x}</c>, where x is a long, a string or a list of strings.</summary>
sealed class OneParameterNamedValueActionRule<T>(Action<T> execute) : RuleAction
{
    T value = default!;

    public void Initialize(Dictionary<string, object?>? parameters) => value = RuleCells.NamedValue<T>(parameters);

    public void Execute() => execute(value);
}

namespace Gridora.Rules;

/// <summary>A rule with the parameters <c>{"value": x}</c>, where x is a long, a string or a list of strings.</summary>
sealed class OneParameterNamedValueRule<T>(Func<T, bool> condition) : Rule
{
    T value = default!;

    public void Initialize(RuleInstantiator instantiator, Dictionary<string, object?> parameters) => value = RuleCells.NamedValue<T>(parameters);

    public bool ConditionIsMet() => condition(value);
}

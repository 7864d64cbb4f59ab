/*
 * Checks a number, read anew at each evaluation, against limits parsed once from the rule's
 * parameters. Initialize reduces both accepted forms to a lower and an upper endpoint, so
 * ConditionIsMet needs a single test. Malformed parameters are rejected during Initialize.
 */
using static Gridora.Rules.RuleCells;

namespace Gridora.Rules;

/// <summary>
/// Compares a number with <c>{"value": 5}</c>, or with <c>{"range": {"inferior": {"value": 3, "included": true}, "superior": ...}}</c>,
/// where a missing end is unbounded.
/// </summary>
sealed class RangeComparisonRule(Func<long> currentValue) : Rule
{
    Endpoint? lower;
    Endpoint? upper;

    public void Initialize(RuleInstantiator instantiator, Dictionary<string, object?> parameters)
    {
        var (key, value) = OnlyMember(parameters, "Expected only one value");
        if (key == "value")
        {
            // Equality is a range with the same included endpoint twice: for 5, only 5 itself
            // passes both halves of the test.
            lower = upper = new Endpoint(As<long>(value), IsIncluded: true);
            return;
        }

        Assert(key == "range", "Unexpected key:" + key);
        var range = As<Dictionary<string, object?>>(value);
        var ends = range.Keys.Count(end => end is "inferior" or "superior");
        Assert(ends > 0, "Expected at least one key among 'inferior' and 'superior'");
        // Only known keys were counted, so a differing total reveals a stray one.
        Assert(ends == range.Count, "Found other keys different from 'inferior' and 'superior");
        lower = range.TryGetValue("inferior", out var inferior) ? ParseEndpoint(inferior) : null;
        upper = range.TryGetValue("superior", out var superior) ? ParseEndpoint(superior) : null;
    }

    public bool ConditionIsMet()
    {
        var value = currentValue();
        // With 3 included and 7 excluded, 3 passes through Includes, 6 lies strictly between, and
        // 7 fails the upper half.
        return (lower is null || value > lower.Value || lower.Includes(value)) && (upper is null || value < upper.Value || upper.Includes(value));
    }

    static Endpoint ParseEndpoint(object? cell)
    {
        var end = As<Dictionary<string, object?>>(cell);
        var value = Member(end, "value", "Expected key 'value'");
        var included = Member(end, "included", "Expected key 'included'");
        Assert(end.Count == 2, "Found other values that are not 'value' or 'included'");
        // Going through text accepts a boolean as well as the string "true"; bool.Parse throws on
        // other content, including a null cell.
        return new Endpoint(As<long>(value), bool.Parse(included?.ToString() ?? ""));
    }

    sealed record Endpoint(long Value, bool IsIncluded)
    {
        public bool Includes(long value) => IsIncluded && value == Value;
    }
}

using System.Diagnostics.CodeAnalysis;
using Gridora.Core;

namespace Gridora.Rules;

/// <summary>Strict readers for the JSON of rule and action cells. Each throws a <see cref="FormatException"/> with the reason.</summary>
static class RuleCells
{
    public static void Assert([DoesNotReturnIf(false)] bool condition, string message)
    {
        if (!condition)
            throw new FormatException(message);
    }

    public static KeyValuePair<string, object?> OnlyMember(object? value, string message = "Expected one value. No less, no more") =>
        value is Dictionary<string, object?> { Count: 1 } members ? members.First() : throw new FormatException(message);

    public static object? Member(Dictionary<string, object?> members, string key, string message) =>
        members.TryGetValue(key, out var value) ? value : throw new FormatException(message);

    /// <summary>Reads parameters of the form <c>{"value": x}</c>.</summary>
    public static T NamedValue<T>(Dictionary<string, object?>? parameters)
    {
        var (key, value) = OnlyMember(parameters);
        Assert(key == "value", "Expected Key 'value'");
        return As<T>(value);
    }

    /// <summary>Converts nothing: 5.0 is not an integer, and 5 is not a string.</summary>
    public static T As<T>(object? value) => value switch
    {
        T typed => typed,
        List<object?> items when typeof(T) == typeof(List<string>) => (T)(object)items.ConvertAll(As<string>),
        _ => throw new FormatException($"Value of the wrong type: {Json.Serialize(value)}"),
    };
}

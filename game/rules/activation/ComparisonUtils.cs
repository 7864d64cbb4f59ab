using System.Globalization;

namespace Gridora.Rules;

public static class ComparisonUtils
{
    /// <summary>The parameter is "=5", "&gt;5", "&lt;5", or a range "3,7" that excludes both ends. Anything else is false.</summary>
    public static bool CompareNumericParameter(string parameter, long value)
    {
        if (parameter.Contains(','))
            return parameter.Split(',') is [var lower, var upper] && (Parse(lower) ?? 0) < value && value < (Parse(upper) ?? 0);
        return parameter.Length >= 2 && Parse(parameter[1..]) is { } number && parameter[0] switch
        {
            '=' => value == number,
            '>' => value > number,
            '<' => value < number,
            _ => false,
        };
    }

    static int? Parse(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
}

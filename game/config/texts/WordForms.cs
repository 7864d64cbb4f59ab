using System.Globalization;
using System.Text.RegularExpressions;

namespace Gridora.Config;

/// <summary>
/// Chooses the word that a number in a text requires: "{plural 3|point|points}" becomes "points", and "{ordinal 3|st|nd|rd|th}"
/// becomes "rd". The language determines the order of the forms; if some are omitted, the last one stands for them.
/// </summary>
public static partial class WordForms
{
    /// <summary>The number of a name that stands alone, such as "Helmets": it requires a plural in every language that has one.</summary>
    const long Several = 3;

    /// <summary>The index of the form for a number; languages not listed have a single form.</summary>
    static readonly Dictionary<(string Kind, string Language), Func<long, int>> rules = new()
    {
        [("plural", "en")] = OneOrMore,
        [("plural", "de")] = OneOrMore,
        [("plural", "es")] = OneOrMore,
        [("plural", "fr")] = number => number is 0 or 1 ? 0 : 1,
        // One, two, 3 to 10, 11 to 99, and whole hundreds.
        [("plural", "ar")] = number => (number, number % 100) switch
        {
            (1, _) => 0,
            (2, _) => 1,
            (_, >= 3 and <= 10) => 2,
            (_, >= 11) => 3,
            _ => 4,
        },
        [("ordinal", "en")] = number => number % 100 is >= 11 and <= 13 || number % 10 is 0 or > 3 ? 3 : (int)(number % 10) - 1,
        [("ordinal", "fr")] = OneOrMore,
        // "1.er", "3.er" and "21.er" before a masculine noun, but "11.º".
        [("ordinal", "es")] = number => number % 10 is 1 or 3 && number % 100 != 11 ? 0 : 1,
    };

    /// <summary>Applies the rules of a language to a text whose placeholders have been filled in.</summary>
    public static string Choose(string text, string languageId) =>
        text.Contains('{') ? Choice().Replace(text, choice => Form(choice, languageId)) : text;

    static int OneOrMore(long number) => number == 1 ? 0 : 1;

    static string Form(Match choice, string languageId)
    {
        var forms = choice.Groups["form"].Captures;
        if (!long.TryParse(choice.Groups["number"].Value, NumberStyles.AllowThousands, CultureInfo.CurrentCulture, out var number))
            number = Several;
        var index = rules.TryGetValue((choice.Groups["kind"].Value, languageId), out var rule) ? rule(number) : 0;
        return forms[Math.Min(index, forms.Count - 1)].Value;
    }

    [GeneratedRegex(@"\{(?<kind>plural|ordinal) (?<number>[^|{}]*)(\|(?<form>[^|{}]*))+\}")]
    private static partial Regex Choice();
}

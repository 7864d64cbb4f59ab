using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Gridora.Core;

/// <summary>Formats numbers and names for display.</summary>
public static class GrammaticalUtils
{
    /// <summary>The abbreviations of large amounts: threshold, unit, suffix and decimal format.</summary>
    static readonly (decimal From, decimal Unit, string Letter, string Decimals)[] shortForms =
    [
        (1_000_000_001, 1_000_000_000, "B", "N1"),
        (10_000_000, 1_000_000, "M", "N1"),
        (1_000_000, 1_000_000, "M", "N2"),
    ];

    /// <summary>A format that shows all digits, without group separators.</summary>
    const string Plain = "0.############################";

    static readonly (int Value, string Letters)[] romans =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"),
        (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    // The decimal overloads are preferred because integers convert to decimal exactly. Only floating-point arguments use the
    // others.

    /// <summary>With group separators from 10,000 up.</summary>
    [OverloadResolutionPriority(1)]
    public static string ConvertToSeparatedString(decimal number) =>
        number.ToString(number >= 10_000 ? "N0" : Plain, CultureInfo.CurrentCulture);

    public static string ConvertToSeparatedString(float number) => ConvertToSeparatedString(ToDecimal(number));

    /// <summary>
    /// Abbreviates to thousands, millions or billions. Numbers below <paramref name="minimumAmountOfThousands"/> thousand are not
    /// abbreviated.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public static string ConvertToThousandsShortenFormula(
        decimal number, int minimumAmountOfThousands = 1, bool decimalFormatting = false, bool decapitalize = false)
    {
        var text = Shorten(number, minimumAmountOfThousands * 1000m, decimalFormatting);
        return decapitalize ? text.ToLowerInvariant() : text;
    }

    public static string ConvertToThousandsShortenFormula(
        double number, int minimumAmountOfThousands = 1, bool decimalFormatting = false, bool decapitalize = false) =>
        ConvertToThousandsShortenFormula(ToDecimal((float)number), minimumAmountOfThousands, decimalFormatting, decapitalize);

    /// <summary>For narrow columns: abbreviates from 10,000 on, with decimals only while the whole part has two digits or fewer.</summary>
    public static string ConvertToCompactString(decimal number) =>
        ConvertToThousandsShortenFormula(number, 10, decimalFormatting: number is < 100_000 or (>= 1_000_000 and < 100_000_000));

    /// <summary>Returns Roman numerals for 1 to 3999, an empty string for 0, and digits otherwise.</summary>
    public static string ConvertToRomanFormula(long number)
    {
        var rest = unchecked((int)number);
        if (rest is < 0 or > 3999)
            return rest.ToString(CultureInfo.InvariantCulture);
        var text = new StringBuilder();
        foreach (var (value, letters) in romans)
            for (; rest >= value; rest -= value)
                text.Append(letters);
        return text.ToString();
    }

    public static string AddOrdinalIndicator(int number)
    {
        var digits = number.ToString(CultureInfo.InvariantCulture);
        if (number < 1)
            return digits;
        if (!IsEnglish)
            return digits + "°";
        return digits + (number % 100, number % 10) switch
        {
            (>= 11 and <= 13, _) => "th",
            (_, 1) => "st",
            (_, 2) => "nd",
            (_, 3) => "rd",
            _ => "th",
        };
    }

    /// <summary>Appends the possessive suffix in English; in other languages the name is unchanged.</summary>
    public static string? AddPossessiveForm(string? name) =>
        string.IsNullOrEmpty(name) || !IsEnglish ? name : name + (name.EndsWith('s') ? "'" : "'s");

    public static string RemoveAllWhiteSpaces(string str) => string.Concat(str.Where(c => !char.IsWhiteSpace(c)));

    /// <summary>What separates two words. Japanese is written without spaces.</summary>
    public static string WordSpace => Managers.Get<ITexts>()?.GetCurrentLanguageId() == "ja" ? "" : " ";

    static bool IsEnglish => Managers.Get<ITexts>()?.GetCurrentLanguageId() == "en";

    static string Shorten(decimal number, decimal thousandsFrom, bool decimals)
    {
        foreach (var form in shortForms)
            if (number >= form.From)
                return InUnits(number / form.Unit, decimals ? form.Decimals : "N0") + form.Letter;
        if (number > thousandsFrom)
            return InUnits(number / 1000, decimals ? "N1" : "N0") + "K";
        if (decimal.Truncate(number) == thousandsFrom)
            return (number / 1000).ToString(Plain, CultureInfo.CurrentCulture) + "K";
        return number.ToString(Plain, CultureInfo.CurrentCulture);
    }

    static string InUnits(decimal amount, string format) =>
        amount.ToString(decimal.IsInteger(amount) ? "N0" : format, CultureInfo.CurrentCulture);

    /// <summary>Rounds to a float's seven significant digits, so 0.1f becomes exactly 0.1.</summary>
    static decimal ToDecimal(float number) => float.IsNaN(number) ? 0 : (decimal)Math.Clamp(number, -1e28f, 1e28f);
}

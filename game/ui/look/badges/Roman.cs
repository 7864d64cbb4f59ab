/*
 * Builds the numeral greedily, taking the largest value that still fits: 14 gives X, then IV. Zero
 * and negative numbers give an empty string.
 */
namespace Gridora.Ui.Look;

/// <summary>Formats division numbers as Roman numerals.</summary>
static class Roman
{
    public static string Of(int number)
    {
        ReadOnlySpan<(int Value, string Letters)> letters = [(50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I")];
        var numeral = "";
        foreach (var (value, letter) in letters)
        {
            for (; number >= value; number -= value)
                numeral += letter;
        }
        return numeral;
    }
}

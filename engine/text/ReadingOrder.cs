using System.Buffers;
using System.Globalization;

namespace Gridora.Engine;

/// <summary>
/// Finds which parts of a paragraph run right to left, by the Unicode rules for text of mixed direction. Signs that order
/// a direction by force are left out, so that no player's name can turn the text around it.
/// </summary>
static class ReadingOrder
{
    /// <summary>Each opening bracket with its closing one at the same place of the other text.</summary>
    const string Openings = "([{（［｛「『【《〈";
    const string Closings = ")]}）］｝」』】》〉";

    /// <summary>Brackets nested deeper than this count as other signs do.</summary>
    const int Deepest = 63;

    static readonly SearchValues<char> openings = SearchValues.Create(Openings);

    enum Kind : byte { Neutral, Left, Right, Arabic, Digit, ArabicDigit, Sign, Unit, Comma, Mark }

    /// <summary>Whether any sign of the text could run right to left.</summary>
    internal static bool IsMixed(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u0590', '\u08FF')
        || text.ContainsAnyInRange('\uFB1D', '\uFDFF') || text.ContainsAnyInRange('\uFE70', '\uFEFE')
        || text.ContainsAnyInRange('\uD802', '\uD803') || text.Contains('\uD83A');

    /// <summary>
    /// Gives each sign its level: even runs left to right, odd right to left, higher ones lie inside lower ones.
    /// Returns the level of the paragraph, which its first letter decides.
    /// </summary>
    internal static byte Levels(ReadOnlySpan<char> text, Span<byte> levels)
    {
        var kinds = text.Length <= 256 ? stackalloc Kind[text.Length] : new Kind[text.Length];
        for (var i = 0; i < text.Length; i++)
            kinds[i] = char.IsLowSurrogate(text[i]) && i > 0 ? kinds[i - 1] : KindOf(text, i);
        var first = kinds.IndexOfAny(Kind.Left, Kind.Right, Kind.Arabic);
        var paragraph = (byte)(first >= 0 && kinds[first] != Kind.Left ? 1 : 0);
        var around = paragraph == 0 ? Kind.Left : Kind.Right;
        SettleNumbers(kinds, around);
        if (text.IndexOfAny(openings) >= 0)
            SettleBrackets(text, kinds, around);
        SettleNeutrals(kinds, around);
        for (var i = 0; i < kinds.Length; i++)
            levels[i] = (kinds[i], paragraph) switch
            {
                (Kind.Right, _) => 1,
                (Kind.Left, 0) => 0,
                _ => 2,
            };
        return paragraph;
    }

    /// <summary>Decides what marks, digits and the signs around digits belong to.</summary>
    static void SettleNumbers(Span<Kind> kinds, Kind around)
    {
        var before = around;
        var letter = around;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Kind.Mark)
                kinds[i] = before;
            else if (kinds[i] == Kind.Digit && letter == Kind.Arabic)
                kinds[i] = Kind.ArabicDigit;
            if (kinds[i] is Kind.Left or Kind.Right or Kind.Arabic)
                letter = kinds[i];
            before = kinds[i];
        }

        for (var i = 1; i < kinds.Length - 1; i++)
            if (kinds[i - 1] == kinds[i + 1] && (kinds[i], kinds[i - 1]) is
                (Kind.Sign, Kind.Digit) or (Kind.Comma, Kind.Digit) or (Kind.Comma, Kind.ArabicDigit))
                kinds[i] = kinds[i - 1];

        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Unit)
                continue;
            var end = i;
            while (end < kinds.Length && kinds[end] == Kind.Unit)
                end++;
            var beside = i > 0 && kinds[i - 1] == Kind.Digit || end < kinds.Length && kinds[end] == Kind.Digit;
            kinds[i..end].Fill(beside ? Kind.Digit : Kind.Neutral);
            i = end - 1;
        }

        letter = around;
        foreach (ref var kind in kinds)
        {
            if (kind == Kind.Arabic)
                kind = Kind.Right;
            if (kind is Kind.Left or Kind.Right)
                letter = kind;
            else if (kind == Kind.Digit && letter == Kind.Left)
                kind = Kind.Left;
            else if (kind is Kind.Sign or Kind.Comma)
                kind = Kind.Neutral;
        }
    }

    /// <summary>
    /// A pair of brackets runs with the paragraph when anything inside does, else with what is inside if that
    /// goes on from the text before it.
    /// </summary>
    static void SettleBrackets(ReadOnlySpan<char> text, Span<Kind> kinds, Kind around)
    {
        var ends = new int[text.Length];
        // How many signs up to each place run with the paragraph, and how many against it.
        var with = new int[text.Length + 1];
        var against = new int[text.Length + 1];
        Span<int> open = stackalloc int[Deepest];
        var depth = 0;
        for (var i = 0; i < text.Length; i++)
        {
            with[i + 1] = with[i] + (kinds[i] != Kind.Neutral && Side(kinds[i]) == around ? 1 : 0);
            against[i + 1] = against[i] + (kinds[i] != Kind.Neutral && Side(kinds[i]) != around ? 1 : 0);
            if (kinds[i] != Kind.Neutral)
                continue;
            if (Openings.Contains(text[i]))
            {
                if (depth == Deepest)
                    break;
                open[depth++] = i;
            }
            else if (Closings.IndexOf(text[i]) is var kind and >= 0)
                for (var d = depth - 1; d >= 0; d--)
                    if (text[open[d]] == Openings[kind])
                    {
                        ends[open[d]] = i;
                        depth = d;
                        break;
                    }
        }

        var before = around;
        for (var i = 0; i < text.Length; i++)
        {
            if (ends[i] is var end and > 0)
            {
                if (with[end] > with[i])
                    kinds[i] = kinds[end] = around;
                else if (against[end] > against[i])
                    kinds[i] = kinds[end] = before;
            }

            if (kinds[i] != Kind.Neutral)
                before = Side(kinds[i]);
        }
    }

    static Kind Side(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    /// <summary>Blanks and marks between two texts of one direction run with them, all others with the paragraph.</summary>
    static void SettleNeutrals(Span<Kind> kinds, Kind around)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral)
                continue;
            var end = i;
            while (end < kinds.Length && kinds[end] == Kind.Neutral)
                end++;
            var left = i > 0 ? Side(kinds[i - 1]) : around;
            var right = end < kinds.Length ? Side(kinds[end]) : around;
            kinds[i..end].Fill(left == right ? left : around);
            i = end - 1;
        }
    }

    static Kind KindOf(ReadOnlySpan<char> text, int at)
    {
        var sign = text[at];
        if (sign < 0x80)
            return sign switch
            {
                >= 'a' and <= 'z' or >= 'A' and <= 'Z' => Kind.Left,
                >= '0' and <= '9' => Kind.Digit,
                '+' or '-' => Kind.Sign,
                '#' or '$' or '%' => Kind.Unit,
                ',' or '.' or '/' or ':' => Kind.Comma,
                _ => Kind.Neutral,
            };
        var code = char.IsHighSurrogate(sign) && at + 1 < text.Length && char.IsLowSurrogate(text[at + 1])
            ? char.ConvertToUtf32(sign, text[at + 1])
            : sign;
        switch (code)
        {
            case >= 0x660 and <= 0x669 or 0x66B or 0x66C or >= 0x600 and <= 0x605 or 0x6DD:
                return Kind.ArabicDigit;
            case >= 0x6F0 and <= 0x6F9 or 0xB2 or 0xB3 or 0xB9:
                return Kind.Digit;
            case 0xA0 or 0x60C or 0x202F:
                return Kind.Comma;
            case 0x66A or 0xB0 or 0x2030 or 0x2031:
                return Kind.Unit;
            case 0x2212:
                return Kind.Sign;
            case 0x200E:
                return Kind.Left;
            case 0x200F:
                return Kind.Right;
        }

        return CharUnicodeInfo.GetUnicodeCategory(code) switch
        {
            UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format => Kind.Mark,
            UnicodeCategory.CurrencySymbol => Kind.Unit,
            UnicodeCategory.SpaceSeparator or UnicodeCategory.Control or UnicodeCategory.LineSeparator => Kind.Neutral,
            var category => code switch
            {
                >= 0x600 and <= 0x7BF or >= 0x860 and <= 0x8FF or >= 0xFB50 and <= 0xFDCF or >= 0xFDF0 and <= 0xFDFF
                    or >= 0xFE70 and <= 0xFEFF or >= 0x1EC70 and <= 0x1EEFF => Kind.Arabic,
                >= 0x590 and <= 0x8FF or >= 0xFB1D and <= 0xFB4F or >= 0x10800 and <= 0x10FFF
                    or >= 0x1E800 and <= 0x1EFFF => Kind.Right,
                _ => IsWord(category) ? Kind.Left : Kind.Neutral,
            },
        };
    }

    static bool IsWord(UnicodeCategory category) =>
        category <= UnicodeCategory.OtherLetter
        || category is UnicodeCategory.SpacingCombiningMark or UnicodeCategory.LetterNumber or UnicodeCategory.DecimalDigitNumber;
}

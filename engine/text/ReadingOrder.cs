/*
 * Assigns each UTF-16 character of a paragraph an embedding level of 0, 1 or 2. Levels classifies
 * the characters with KindOf, takes the paragraph's direction from the first letter, then lets
 * SettleNumbers, SettleBrackets and SettleNeutrals rewrite the same span of kinds in place. Their
 * order matters, because each step relies on the kinds that the earlier ones have resolved; only
 * the final kinds are turned into levels. No state is kept between calls.
 */
using System.Buffers;
using System.Globalization;

namespace Gridora.Engine;

/// <summary>
/// Finds the right-to-left parts of a paragraph, using the Unicode bidirectional algorithm. Explicit direction overrides are ignored, so
/// that a player's name cannot reverse the surrounding text.
/// </summary>
static class ReadingOrder
{
    /// <summary>Opening brackets; each one's closing bracket is at the same index in <see cref="Closings"/>.</summary>
    const string Openings = "([{（［｛「『【《〈";
    const string Closings = ")]}）］｝」』】》〉";

    /// <summary>Brackets nested deeper than this are treated as ordinary characters.</summary>
    const int Deepest = 63;

    static readonly SearchValues<char> openings = SearchValues.Create(Openings);

    /// <summary>
    /// Arabic is separate from Right only because it changes the digits that follow it. After
    /// SettleNumbers, just Neutral, Left, Right, Digit and ArabicDigit remain.
    /// </summary>
    enum Kind : byte { Neutral, Left, Right, Arabic, Digit, ArabicDigit, Sign, Unit, Comma, Mark }

    /// <summary>Whether the text may contain right-to-left characters.</summary>
    internal static bool IsMixed(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u0590', '\u08FF')
        || text.ContainsAnyInRange('\uFB1D', '\uFDFF') || text.ContainsAnyInRange('\uFE70', '\uFEFE')
        || text.ContainsAnyInRange('\uD802', '\uD803') || text.Contains('\uD83A');

    /// <summary>
    /// Computes each character's embedding level: even is left to right, odd is right to left, and higher levels nest inside lower ones.
    /// Returns the paragraph's level, which is determined by its first letter.
    /// </summary>
    internal static byte Levels(ReadOnlySpan<char> text, Span<byte> levels)
    {
        var kinds = text.Length <= 256 ? stackalloc Kind[text.Length] : new Kind[text.Length];
        // Both halves of a surrogate pair get the same kind, so they start out with the same
        // direction.
        for (var i = 0; i < text.Length; i++)
            kinds[i] = char.IsLowSurrogate(text[i]) && i > 0 ? kinds[i - 1] : KindOf(text, i);
        // Digits do not decide the direction: "12 א" is a right-to-left paragraph. Without any
        // letter it is left to right.
        var first = kinds.IndexOfAny(Kind.Left, Kind.Right, Kind.Arabic);
        var paragraph = (byte)(first >= 0 && kinds[first] != Kind.Left ? 1 : 0);
        var around = paragraph == 0 ? Kind.Left : Kind.Right;
        SettleNumbers(kinds, around);
        if (text.IndexOfAny(openings) >= 0)
            SettleBrackets(text, kinds, around);
        SettleNeutrals(kinds, around);
        // No Neutral is left here, so the last case covers digits that do not follow left-to-right
        // text, and left-to-right letters in a right-to-left paragraph. For "a א 12" the levels
        // are 0 0 1 1 2 2. The levels span must be at least as long as the text.
        for (var i = 0; i < kinds.Length; i++)
            levels[i] = (kinds[i], paragraph) switch
            {
                (Kind.Right, _) => 1,
                (Kind.Left, 0) => 0,
                _ => 2,
            };
        return paragraph;
    }

    /// <summary>Resolves the weak types: combining marks, digits, and the separators and symbols around digits.</summary>
    static void SettleNumbers(Span<Kind> kinds, Kind around)
    {
        var before = around;
        var letter = around;
        // A mark copies the already resolved kind before it, or the paragraph's direction at the
        // start. Digits turn into ArabicDigit when the last letter before them was Arabic, even
        // with other characters in between.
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

        // Only a single separator between two digits of the same kind joins them: the comma in
        // "1,2" becomes a Digit, but in "1, 2" it stays a Comma and ends up Neutral.
        for (var i = 1; i < kinds.Length - 1; i++)
            if (kinds[i - 1] == kinds[i + 1] && (kinds[i], kinds[i - 1]) is
                (Kind.Sign, Kind.Digit) or (Kind.Comma, Kind.Digit) or (Kind.Comma, Kind.ArabicDigit))
                kinds[i] = kinds[i - 1];

        // A whole run of units joins a Digit on either side, as in "$5" or "5%". This must follow
        // the separator step: in "5%,3" the comma still sees a Unit on its left and so does not
        // join the numbers.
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

        // Starting from the paragraph's direction turns leading digits into Left in a
        // left-to-right paragraph, while in a right-to-left one they stay digits and get level 2.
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
    /// A bracket pair takes the paragraph's direction if anything inside has it; otherwise the direction of its content, if the preceding
    /// text has that too.
    /// </summary>
    static void SettleBrackets(ReadOnlySpan<char> text, Span<Kind> kinds, Kind around)
    {
        // Holds the index of the closing bracket for each matched opening one. 0 means no match,
        // since a closing bracket cannot be at index 0.
        var ends = new int[text.Length];
        // Prefix counts of the characters with the paragraph's direction and with the opposite one.
        var with = new int[text.Length + 1];
        var against = new int[text.Length + 1];
        Span<int> open = stackalloc int[Deepest];
        var depth = 0;
        for (var i = 0; i < text.Length; i++)
        {
            // Entry i + 1 counts the characters up to and including i. Brackets are neutral and
            // add nothing, so with[end] - with[i] counts just the content: for "(a)" in a
            // left-to-right paragraph, with is 0 0 1 1 and the difference is 1.
            with[i + 1] = with[i] + (kinds[i] != Kind.Neutral && Side(kinds[i]) == around ? 1 : 0);
            against[i + 1] = against[i] + (kinds[i] != Kind.Neutral && Side(kinds[i]) != around ? 1 : 0);
            if (kinds[i] != Kind.Neutral)
                continue;
            if (Openings.Contains(text[i]))
            {
                // Matching stops for the rest of the text. Pairs closed so far stay valid, as
                // their counts are already filled in.
                if (depth == Deepest)
                    break;
                open[depth++] = i;
            }
            else if (Closings.IndexOf(text[i]) is var kind and >= 0)
                for (var d = depth - 1; d >= 0; d--)
                    if (text[open[d]] == Openings[kind])
                    {
                        ends[open[d]] = i;
                        // Also drops the openings inside this pair that were never closed: in
                        // "([)" the square bracket stays unmatched.
                        depth = d;
                        break;
                    }
        }

        var before = around;
        for (var i = 0; i < text.Length; i++)
        {
            if (ends[i] is var end and > 0)
            {
                // Digits count as right to left here. If only the opposite direction occurs
                // inside, the pair follows the text before it, which is either that direction or
                // the paragraph's. A pair with neither inside stays Neutral for SettleNeutrals.
                if (with[end] > with[i])
                    kinds[i] = kinds[end] = around;
                else if (against[end] > against[i])
                    kinds[i] = kinds[end] = before;
            }

            if (kinds[i] != Kind.Neutral)
                before = Side(kinds[i]);
        }
    }

    /// <summary>
    /// Digits of both kinds count as Right. Callers must rule out Neutral first, or it would count
    /// as Right too.
    /// </summary>
    static Kind Side(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    /// <summary>Neutral characters between two runs of the same direction take that direction; all others take the paragraph's.</summary>
    static void SettleNeutrals(Span<Kind> kinds, Kind around)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral)
                continue;
            var end = i;
            while (end < kinds.Length && kinds[end] == Kind.Neutral)
                end++;
            // The run is as long as possible, so its neighbours are never Neutral. At either end
            // of the text the paragraph's direction stands in for the missing neighbour.
            var left = i > 0 ? Side(kinds[i - 1]) : around;
            var right = end < kinds.Length ? Side(kinds[end]) : around;
            kinds[i..end].Fill(left == right ? left : around);
            i = end - 1;
        }
    }

    static Kind KindOf(ReadOnlySpan<char> text, int at)
    {
        var character = text[at];
        if (character < 0x80)
            return character switch
            {
                >= 'a' and <= 'z' or >= 'A' and <= 'Z' => Kind.Left,
                >= '0' and <= '9' => Kind.Digit,
                '+' or '-' => Kind.Sign,
                '#' or '$' or '%' => Kind.Unit,
                ',' or '.' or '/' or ':' => Kind.Comma,
                _ => Kind.Neutral,
            };
        var code = char.IsHighSurrogate(character) && at + 1 < text.Length && char.IsLowSurrogate(text[at + 1])
            ? char.ConvertToUtf32(character, text[at + 1])
            : character;
        // These come before the general rules, which would class them otherwise: 0x6F0 to 0x6F9
        // lie in an Arabic range, and 0x200E and 0x200F are format characters that would become
        // marks.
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

        // Explicit direction overrides are format characters, so they become marks and merely copy
        // the kind before them. The Arabic ranges must be tested before the wider 0x590 to 0x8FF
        // range that contains some of them.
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

    /// <summary>
    /// The comparison covers the five letter categories, which come first in the enum. Decimal
    /// digits of other scripts, not listed in KindOf, thus count as left-to-right letters.
    /// </summary>
    static bool IsWord(UnicodeCategory category) =>
        category <= UnicodeCategory.OtherLetter
        || category is UnicodeCategory.SpacingCombiningMark or UnicodeCategory.LetterNumber or UnicodeCategory.DecimalDigitNumber;
}

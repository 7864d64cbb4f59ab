using System.Globalization;

namespace Gridora.Engine;

/// <summary>Finds line break opportunities: after spaces and hyphens, and between most East Asian characters.</summary>
static class LineBreaks
{
    /// <summary>Characters that never start a line, although East Asian text may break almost anywhere.</summary>
    const string NotFirst = "!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕〗〙〛〜〞〟゛゜ゝゞ・ーァィゥェォッャュョヮヵヶぁぃぅぇぉっゃゅょゎゕゖ"
        + "！％），．：；？］｝｡｣､･ｧｨｩｪｫｬｭｮｯｰﾞﾟ…‥";

    /// <summary>French puts a space before these characters, and still they never start a line.</summary>
    const string NotFirstAfterSpace = "!?:;»";

    /// <summary>Characters that never end a line.</summary>
    const string NotLast = "$([{£¥‘“〈《「『【〔〖〘〚〝＄（［｛｢￡￥";

    /// <summary>Whether a line may break before an index, which must be above 0 and on a character boundary.</summary>
    internal static bool MayBreak(string text, int at)
    {
        var before = text[at - 1];
        var after = text[at];
        if (IsBlank(after))
            return false;
        if (IsBlank(before))
            return !NotFirstAfterSpace.Contains(after);
        if (before == '\u200B')
            return true;
        if (before < 0x80 && after < 0x80)
            return before == '-' && at > 1 && char.IsLetterOrDigit(text[at - 2]) && char.IsLetter(after);
        if (before == '\u2060' || after == '\u2060' || before == '\u00A0' || after == '\u00A0')
            return false;
        if (IsEastAsian(before) || IsEastAsian(after))
            return !NotFirst.Contains(after) && !NotLast.Contains(before);
        // Thai has no spaces between words. A leading vowel at least marks the start of a syllable.
        return after is >= '\u0E40' and <= '\u0E44' && CharUnicodeInfo.GetUnicodeCategory(before) <= UnicodeCategory.DecimalDigitNumber;
    }

    internal static bool IsBlank(char character) =>
        character is ' ' or '\t' or '\u3000' or >= '\u2000' and <= '\u2006' or >= '\u2008' and <= '\u200A';

    static bool IsEastAsian(char character) => character is >= '\u2E80' and <= '\uA4CF' or >= '\uAC00' and <= '\uD7A3'
        or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF' or >= '\uD840' and <= '\uD888';
}

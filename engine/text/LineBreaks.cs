using System.Globalization;

namespace Gridora.Engine;

/// <summary>Says where a line may end: behind blanks and hyphens, and between most signs of East Asian texts.</summary>
static class LineBreaks
{
    /// <summary>Signs that never begin a line, though East Asian text may break almost anywhere.</summary>
    const string NotFirst = "!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕〗〙〛〜〞〟゛゜ゝゞ・ーァィゥェォッャュョヮヵヶぁぃぅぇぉっゃゅょゎゕゖ"
        + "！％），．：；？］｝｡｣､･ｧｨｩｪｫｬｭｮｯｰﾞﾟ…‥";

    /// <summary>Signs that never end one.</summary>
    const string NotLast = "$([{£¥‘“〈《「『【〔〖〘〚〝＄（［｛｢￡￥";

    /// <summary>Whether a line may end before the sign at a place, which is neither the first nor inside a sign.</summary>
    internal static bool MayBreak(string text, int at)
    {
        var before = text[at - 1];
        var after = text[at];
        if (IsBlank(after))
            return false;
        if (IsBlank(before) || before == '\u200B')
            return true;
        if (before < 0x80 && after < 0x80)
            return before == '-' && at > 1 && char.IsLetterOrDigit(text[at - 2]) && char.IsLetter(after);
        if (before == '\u2060' || after == '\u2060' || before == '\u00A0' || after == '\u00A0')
            return false;
        if (IsEastAsian(before) || IsEastAsian(after))
            return !NotFirst.Contains(after) && !NotLast.Contains(before);
        // Thai writes no blanks between words. A vowel that stands before its consonant at least begins a syllable.
        return after is >= '\u0E40' and <= '\u0E44' && CharUnicodeInfo.GetUnicodeCategory(before) <= UnicodeCategory.DecimalDigitNumber;
    }

    internal static bool IsBlank(char sign) => sign is ' ' or '\t' or '\u3000' or >= '\u2000' and <= '\u2006' or >= '\u2008' and <= '\u200A';

    static bool IsEastAsian(char sign) => sign is >= '\u2E80' and <= '\uA4CF' or >= '\uAC00' and <= '\uD7A3'
        or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF' or >= '\uD840' and <= '\uD888';
}

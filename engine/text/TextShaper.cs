using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Gridora.Engine;

/// <summary>
/// Shapes a text: picks a face for each character, splits the text where face, direction, script or formatting changes, and shapes each
/// run. It reuses its buffers, so it is not thread-safe.
/// </summary>
sealed class TextShaper
{
    const int BoldBy = 200;
    const int Heaviest = 900;

    /// <summary>
    /// Shaping takes quadratic time in the number of accents on a character, so longer runs are split, between characters if possible.
    /// </summary>
    const int LongestRun = 500;

    /// <summary>Follows a character that is to look like an emoji, although it may also be a letter or digit.</summary>
    const char EmojiSelector = '\uFE0F';

    static readonly Feature[] none = [];
    static readonly Feature[] tabular = [new Feature(Tag.Parse("tnum"), 1)];
    // Letter-spaced text uses no ligatures.
    static readonly Feature[] apart = [new Feature(Tag.Parse("liga"), 0)];
    static readonly Feature[] tabularApart = [.. tabular, .. apart];

    static readonly CultureInfo turkish = CultureInfo.GetCultureInfo("tr");
    static readonly Language russian = new("ru");
    static readonly Language bulgarian = new("bg");
    static readonly Language english = new("en");

    readonly Buffer buffer = new();
    readonly List<ShapedGlyph> glyphs = [];
    readonly List<ShapedRun> runs = [];
    ShapeKey key;
    string text = "";
    float[] widths = [];
    TextStop[] stops = [];
    byte[]? levels;

    internal ShapedText Shape(ShapeKey what)
    {
        key = what;
        glyphs.Clear();
        runs.Clear();
        var rich = key.Tags ? RichText.Parse(key.Text) : RichText.Untagged(key.Text);
        text = WithoutControls(rich.Text);
        if (key.UpperCase)
            text = text.ToUpper(CapitalsOf(Fonts.Language)).Replace('ß', 'ẞ');
        widths = new float[text.Length];
        stops = new TextStop[text.Length];
        FindStops();
        var paragraphs = FindLevels();
        for (var i = 0; i < rich.Spans.Count; i++)
            ShapeSpan(rich.Spans[i]);
        return new ShapedText(text, [.. glyphs], [.. runs], widths, stops, paragraphs);
    }

    /// <summary>Only Turkish and Azerbaijani upper-case differently: i keeps its dot.</summary>
    static CultureInfo CapitalsOf(string language) =>
        language.StartsWith("tr", StringComparison.Ordinal) || language.StartsWith("az", StringComparison.Ordinal) ? turkish : CultureInfo.InvariantCulture;

    /// <summary>Bulgarian has its own Cyrillic letter forms, which the fonts use by default unless given another language.</summary>
    static Language LettersOf(Script script) =>
        script != Script.Cyrillic ? english : Fonts.Language.StartsWith("bg", StringComparison.Ordinal) ? bulgarian : russian;

    /// <summary>Normalizes line endings and makes other control characters invisible. Indices are preserved.</summary>
    static string WithoutControls(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\0', '\x1F') && !text.AsSpan().ContainsAnyInRange('\x7F', '\x9F')
            && !text.AsSpan().ContainsAny('\u2028', '\u2029'))
            return text;
        return string.Create(text.Length, text, static (clean, text) =>
        {
            for (var i = 0; i < text.Length; i++)
                clean[i] = text[i] switch
                {
                    '\t' => ' ',
                    '\n' or '\u2028' or '\u2029' or '\x85' => '\n',
                    '\r' when i + 1 == text.Length || text[i + 1] != '\n' => '\n',
                    var character when char.IsControl(character) => '\u2060',
                    var character => character,
                };
        });
    }

    void FindStops()
    {
        var simple = Ascii.IsValid(text);
        for (var i = 0; i < text.Length; i += simple ? 1 : StringInfo.GetNextTextElementLength(text.AsSpan(i)))
            stops[i] = TextStop.Caret | (i > 0 && LineBreaks.MayBreak(text, i) ? TextStop.Break : TextStop.None);
    }

    /// <summary>
    /// Computes each character's embedding level and returns its paragraph's level. Null if the whole text is left to right.
    /// </summary>
    byte[]? FindLevels()
    {
        levels = null;
        if (!ReadingOrder.IsMixed(text))
            return null;
        levels = new byte[text.Length];
        var paragraphs = new byte[text.Length];
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            end = text.IndexOf('\n', start);
            if (end < 0)
                end = text.Length;
            var level = ReadingOrder.Levels(text.AsSpan(start, end - start), levels.AsSpan(start, end - start));
            paragraphs.AsSpan(start, Math.Min(end + 1, text.Length) - start).Fill(level);
        }

        return paragraphs;
    }

    void ShapeSpan(TextSpan span)
    {
        if (span.Marks.Picture is { } picture)
        {
            var size = picture.OwnSize;
            widths[span.Start] = size.IsEmpty ? 1 : size.Width / size.Height;
            runs.Add(new ShapedRun(null, false, span.Marks, span.Start, span.End, 0, 0, levels?[span.Start] ?? 0));
            return;
        }

        var weight = Math.Min(Heaviest, key.Weight + (key.Bold || span.Marks.Bold ? BoldBy : 0));
        var italic = key.Italic || span.Marks.Italic;
        var own = Fonts.Face(key.Family, weight, italic);
        var start = span.Start;
        var face = own;
        var script = Script.Common;
        for (int i = span.Start, length; i < span.End; i += length)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i, span.End - i), out var character, out length);
            var isEmoji = i + length < span.End && text[i + length] == EmojiSelector;
            var characterFace = FaceOf(character, isEmoji, own, face, weight, italic);
            var characterScript = ScriptOf(character.Value);
            var other = characterScript != Script.Common && script != Script.Common && characterScript != script;
            var tooLong = i - start >= (stops[i].HasFlag(TextStop.Caret) ? LongestRun : 2 * LongestRun);
            var turns = levels is not null && i > start && levels[i] != levels[i - 1];
            if (i > start && (other || characterFace != face || turns || tooLong) || text[i] == '\n')
            {
                ShapeRun(face, script, span.Marks, italic, start, i);
                start = text[i] == '\n' ? i + 1 : i;
                script = Script.Common;
            }

            face = characterFace;
            if (characterScript != Script.Common)
                script = characterScript;
        }

        ShapeRun(face, script, span.Marks, italic, start, span.End);
    }

    /// <summary>The text's own face if it has the character, else a fallback. Combining marks and spaces keep the preceding face.</summary>
    static FontFace FaceOf(Rune character, bool isEmoji, FontFace own, FontFace before, int weight, bool italic)
    {
        if (isEmoji && Fonts.Emoji is { } emoji && emoji.Has(character.Value))
            return emoji;
        if (character.IsAscii && character.Value > ' ')
            return own.Has(character.Value) ? own : Fonts.For(character.Value, weight, italic) ?? own;
        var category = Rune.GetUnicodeCategory(character);
        // The space of an emoji font is as wide as an emoji.
        if (category == UnicodeCategory.SpaceSeparator)
            return before == Fonts.Emoji ? own : before;
        if (category is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format or UnicodeCategory.Control)
            return before;
        return own.Has(character.Value) ? own : Fonts.For(character.Value, weight, italic) ?? own;
    }

    static Script ScriptOf(int character)
    {
        if (character < 0x80)
            return char.IsAsciiLetter((char)character) ? Script.Latin : Script.Common;
        var script = UnicodeFunctions.Default.GetScript(character);
        if (script == Script.Inherited || script == Script.Unknown)
            return Script.Common;
        // Japanese mixes three scripts within a word.
        return script == Script.Hiragana || script == Script.Katakana ? Script.Han : script;
    }

    void ShapeRun(FontFace face, Script script, TextMarks marks, bool italic, int start, int end)
    {
        if (start >= end)
            return;
        var level = levels?[start] ?? 0;
        // Letter spacing would break the joins of a cursive script.
        var tracking = script == Script.Arabic ? 0 : key.Tracking;
        buffer.ClearContents();
        buffer.AddUtf16(text, start, end - start);
        buffer.Direction = (level & 1) == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Script = script == Script.Common ? Script.Latin : script;
        buffer.Language = LettersOf(script);
        face.Shaper.Shape(buffer, (key.Tabular, tracking != 0) switch
        {
            (false, false) => none,
            (true, false) => tabular,
            (false, true) => apart,
            (true, true) => tabularApart,
        });
        var first = glyphs.Count;
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var em = 1 / face.UnitsPerEm;
        for (var i = 0; i < infos.Length; i++)
        {
            var at = (int)infos[i].Cluster;
            var advance = places[i].XAdvance * em;
            if (advance != 0 && (i + 1 == infos.Length || infos[i + 1].Cluster != at))
                advance += tracking;
            widths[at] += advance;
            stops[at] |= TextStop.Glyph;
            glyphs.Add(new ShapedGlyph((ushort)infos[i].Codepoint, at, advance, places[i].XOffset * em, places[i].YOffset * em));
        }

        ShareWidths(first, start, end);
        runs.Add(new ShapedRun(face, italic && !face.Italic, marks, start, end, first, glyphs.Count, level));
    }

    /// <summary>The characters of a ligature share its width, so that the caret can be placed between them.</summary>
    void ShareWidths(int firstGlyph, int start, int end)
    {
        if (glyphs.Count - firstGlyph >= end - start)
            return;
        for (int i = start, next; i < end; i = next)
        {
            var characters = 1;
            for (next = i + 1; next < end && !stops[next].HasFlag(TextStop.Glyph); next++)
                if (stops[next].HasFlag(TextStop.Caret))
                    characters++;
            var share = widths[i] / characters;
            for (var j = i; j < next; j++)
                if (stops[j].HasFlag(TextStop.Caret))
                    widths[j] = share;
        }
    }
}

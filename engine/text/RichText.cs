/*
 * Turns tagged text into a plain string and a list of spans that carry the formatting of each
 * stretch. Parse gives a source without "<" one default span and runs anything else through a new
 * Reader. The reader goes through the source from left to right: formatting tags only change its
 * counters and stacks, and Add reads that state whenever text is appended. A sprite tag instead
 * appends a placeholder, with its picture looked up through SpriteSource.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// A text with its tags parsed: <c>b</c>, <c>i</c>, <c>size</c>, <c>color</c> and <c>sprite</c>. An unclosed tag applies to the end, an
/// unmatched closing tag is dropped, and anything else starting with "&lt;" is kept as text. Texts also come from players and servers, so
/// any input is accepted and parsing takes linear time.
/// </summary>
public sealed class RichText
{
    /// <summary>The placeholder in <see cref="Text"/> for an inline picture.</summary>
    public const char PictureSign = '\uFFFC';

    /// <summary>
    /// Above zero, because a size of 0 in the marks means that no size tag is open.
    /// </summary>
    const float SmallestSize = 1;
    const float LargestSize = 500;

    static readonly Dictionary<string, SKColor> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = SKColors.Black,
        ["blue"] = SKColors.Blue,
        ["brown"] = SKColors.Brown,
        ["cyan"] = SKColors.Cyan,
        ["gray"] = SKColors.Gray,
        ["green"] = SKColors.Green,
        ["grey"] = SKColors.Gray,
        ["lime"] = SKColors.Lime,
        ["magenta"] = SKColors.Magenta,
        ["orange"] = SKColors.Orange,
        ["pink"] = SKColors.Pink,
        ["purple"] = SKColors.Purple,
        ["red"] = SKColors.Red,
        ["white"] = SKColors.White,
        ["yellow"] = SKColors.Yellow,
    };

    /// <summary>
    /// Finds a colour by a slice of the source without allocating a string. It must stay below
    /// names, since static fields are initialised in textual order.
    /// </summary>
    static readonly Dictionary<string, SKColor>.AlternateLookup<ReadOnlySpan<char>> colors =
        names.GetAlternateLookup<ReadOnlySpan<char>>();

    RichText(string text, IReadOnlyList<TextSpan> spans)
    {
        Text = text;
        Spans = spans;
    }

    /// <summary>The visible text, without tags.</summary>
    public string Text { get; }

    /// <summary>The formatting spans, which cover the whole text.</summary>
    public IReadOnlyList<TextSpan> Spans { get; }

    /// <summary>
    /// A source made only of tags, such as "&lt;b&gt;&lt;/b&gt;", gives an empty text with no
    /// spans, while an empty source gives one empty span.
    /// </summary>
    public static RichText Parse(string source) => source.Contains('<') ? new Reader().Read(source) : Untagged(source);

    /// <summary>Wraps a text without parsing it, so that any tags are shown literally.</summary>
    public static RichText Untagged(string text) => new(text, [new TextSpan(0, text.Length, default)]);

    /// <summary>
    /// Escapes a text for use among our own tags: an invisible character after each "&lt;" prevents it from starting a tag.
    /// </summary>
    public static string Plain(string text) => text.Replace("<", "<\u2060");

    sealed class Reader
    {
        readonly StringBuilder text = new();
        readonly List<TextSpan> spans = [];
        readonly Stack<float> sizes = [];
        readonly Stack<SKColor> inks = [];
        /// <summary>
        /// A count rather than a flag, so that in "&lt;b&gt;&lt;b&gt;x&lt;/b&gt;y" the y is still
        /// bold.
        /// </summary>
        int bold;
        int italic;

        internal RichText Read(string source)
        {
            var at = 0;
            while (source.IndexOf('<', at) is var open and >= 0)
            {
                Add(source.AsSpan(at, open - at));
                // A tag cannot contain "<", so each character is scanned only a few times.
                var inside = source.AsSpan(open + 1);
                // For "a<b>c", open is 1 and length is 1, so reading resumes at 4, after the ">".
                // If no bracket follows, length is -1 and the "<" stays text.
                var length = inside.IndexOfAny('<', '>');
                if (length > 0 && inside[length] == '>' && ApplyTag(inside[..length]))
                    at = open + length + 2;
                else
                {
                    // Only the bracket itself is taken as text, so in "<<b>x" the second one can
                    // still start a tag.
                    Add("<");
                    at = open + 1;
                }
            }

            Add(source.AsSpan(at));
            return new RichText(text.ToString(), spans);
        }

        void Add(ReadOnlySpan<char> piece, Picture? picture = null)
        {
            if (piece.IsEmpty)
                return;
            var start = text.Length;
            text.Append(piece);
            var marks = new TextMarks(bold > 0, italic > 0, sizes.TryPeek(out var size) ? size : 0,
                inks.TryPeek(out var ink) ? ink : null, picture);
            // Text with the same marks extends the last span, so a tag that changes nothing
            // doesn't split it. A picture gets its own span even next to an identical one, which
            // keeps one placeholder per picture.
            if (picture is null && spans.Count > 0 && spans[^1].Marks == marks)
                spans[^1] = spans[^1] with { End = text.Length };
            else
                spans.Add(new TextSpan(start, text.Length, marks));
        }

        /// <summary>Applies a tag. False if it is not a valid tag.</summary>
        bool ApplyTag(ReadOnlySpan<char> tag)
        {
            var split = tag.IndexOfAny('=', ' ');
            var name = split < 0 ? tag : tag[..split];
            // The value keeps its separator, so "size=12" gives "size" and "=12". The methods that
            // take it can therefore read value[0] without a length check.
            var value = split < 0 ? default : tag[split..];
            Span<char> lower = stackalloc char[6];
            if (name.Length is 0 or > 6 || name.ToLowerInvariant(lower) < 0)
                return false;
            return split < 0
                ? lower[..name.Length] switch
                {
                    "b" => Count(ref bold, 1),
                    "i" => Count(ref italic, 1),
                    "/b" => Count(ref bold, -1),
                    "/i" => Count(ref italic, -1),
                    "/size" => Close(sizes),
                    "/color" => Close(inks),
                    _ => false,
                }
                : lower[..name.Length] switch
                {
                    "size" => Resize(value),
                    "color" => Recolor(value),
                    "sprite" => Insert(value),
                    _ => false,
                };
        }

        static bool Count(ref int open, int change)
        {
            // Stops at zero, so that a stray closing tag can't cancel a later opening one.
            open = Math.Max(0, open + change);
            return true;
        }

        static bool Close<T>(Stack<T> open)
        {
            open.TryPop(out _);
            return true;
        }

        bool Resize(ReadOnlySpan<char> value)
        {
            const NumberStyles plain = NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint;
            // TryParse accepts words such as "NaN" whatever the styles; requiring a digit at the
            // end rejects them, and "12." too.
            if (value[0] != '=' || !float.TryParse(value[1..], plain, CultureInfo.InvariantCulture, out var size)
                || !char.IsAsciiDigit(value[^1]))
                return false;
            sizes.Push(Math.Clamp(size, SmallestSize, LargestSize));
            return true;
        }

        bool Recolor(ReadOnlySpan<char> value)
        {
            if (value[0] != '=' || Color(value[1..]) is not { } color)
                return false;
            inks.Push(color);
            return true;
        }

        static SKColor? Color(ReadOnlySpan<char> value)
        {
            if (colors.TryGetValue(value, out var named))
                return named;
            if (value.Length is not (7 or 9) || value[0] != '#'
                || !uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var number))
                return null;
            // SKColor takes alpha in the top byte, but the tag has it last: "#11223380" is parsed
            // as 0x11223380 and becomes 0x80112233. Six digits get full alpha.
            return value.Length == 7 ? new SKColor(number | 0xFF000000) : new SKColor(number >> 8 | number << 24);
        }

        bool Insert(ReadOnlySpan<char> value)
        {
            const StringComparison anyCase = StringComparison.OrdinalIgnoreCase;
            Picture? picture;
            if (value.StartsWith(" name=", anyCase) && value.Length > 6)
                picture = SpriteSource.ByName(value[6..].ToString())?.Picture;
            else if (value.StartsWith(" index=", anyCase) && IsNumber(value[7..]))
                picture = ByNumber(value[7..]);
            else if (value[0] == '=' && IsNumber(value[1..]))
                picture = ByNumber(value[1..]);
            else
                return false;
            // An unknown sprite still counts as a valid tag, so it disappears instead of showing
            // as text.
            if (picture is not null)
                Add([PictureSign], picture);
            return true;
        }

        static bool IsNumber(ReadOnlySpan<char> value) => value.Length > 0 && !value.ContainsAnyExceptInRange('0', '9');

        /// <summary>
        /// Digits too large for an int give null, so that sprite is left out like an unknown one.
        /// </summary>
        static Picture? ByNumber(ReadOnlySpan<char> value) =>
            int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? SpriteSource.ByNumber(number)?.Picture : null;
    }
}

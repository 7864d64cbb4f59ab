/*
 * Checks which tags RichText.Parse accepts, how nested ones combine and what becomes of invalid
 * ones. Describe turns the parsed spans into a short notation, such as "[bi:b]" for a bold and
 * italic b, so that a whole result fits into one expected string. Further tests cover
 * RichText.Plain, which makes typed text harmless inside real tags, and the parser's speed on long
 * input.
 */
using System.Globalization;
using System.Text;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Text;

public class RichTextTest : TextTest
{
    static readonly Sprite ball = new("ball", new Plain(SKColors.Brown));
    static readonly Sprite gold = new("gold", new Plain(SKColors.Gold));

    public RichTextTest()
    {
        // Only number 12 and the name "pass_points" have a picture. A valid sprite tag without one
        // vanishes, so "a<sprite=7>b" reads "ab".
        SpriteSource.ByNumber = number => number == 12 ? ball : null;
        SpriteSource.ByName = name => name == "pass_points" ? gold : null;
    }

    /// <summary>
    /// Null means that the source is shown unchanged. Sizes are kept within 1 to 500, so 0 and -3
    /// become 1 and 9999 becomes 500. Colours are written with the alpha first: #00ff0380 reads
    /// #8000ff03. A closing tag ends its own kind even if another was opened later, as in
    /// "&lt;b&gt;a&lt;i&gt;b&lt;/b&gt;c&lt;/i&gt;d", where c stays italic.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a<b>b</b>c", "a[b:b]c")]
    [InlineData("<B>a<i>b</I>c</B>d", "[b:a][bi:b][b:c]d")]
    [InlineData("<b><b>a</b>b</b>c", "[b:ab]c")]
    [InlineData("<b>a<i>b</b>c</i>d", "[b:a][bi:b][i:c]d")]
    [InlineData("open <i>to the end", "open [i:to the end]")]
    [InlineData("a</b></size></color>b", "ab")]
    [InlineData("<size=50>a<size=20.5>b</size>c</size>d", "[50:a][20.5:b][50:c]d")]
    [InlineData("<size=0>a<size=9999>b<size=-3>c", "[1:a][500:b][1:c]")]
    [InlineData("<color=#0396EF>a</color><color=#00ff0380>b<Color=CYAN>c", "[#ff0396ef:a][#8000ff03:b][#ff00ffff:c]")]
    [InlineData("<sprite=12><sprite index=12> <sprite name=pass_points>", "[ball][ball] [gold]")]
    [InlineData("a<sprite=7><sprite name=nothing><sprite=99999999999>b", "ab")]
    [InlineData("a < b <> <u>c</u> <b <size=big> <color=#12345> <sprite=x> <sprite> <b=1> < b> 1<2>1", null)]
    [InlineData("<", null)]
    [InlineData("<<b>a<</b>", "<[b:a<]")]
    [InlineData("<size=NaN>a<size=Infinity>b<size=>c<color=>d", null)]
    public void Valid_tags_are_applied_and_everything_else_is_shown_literally(string source, string? seen) =>
        Assert.Equal(seen ?? source, Describe(RichText.Parse(source)));

    [Theory]
    [InlineData("<b>a</b>")]
    [InlineData("<<sprite=12>")]
    [InlineData("</color>")]
    public void Escaped_text_shows_its_tags_literally_inside_real_tags(string typed)
    {
        var parsed = RichText.Parse("<b>" + RichText.Plain(typed) + "</b>");

        // Plain puts in U+2060, the word joiner, to break up the tags, so it is removed before
        // comparing.
        Assert.Equal(typed, parsed.Text.Replace("\u2060", ""));
        Assert.All(parsed.Spans, s => Assert.Equal(new TextMarks { Bold = true }, s.Marks));
        // The added characters must take up no room: the width has to equal that of the same text
        // drawn with tags switched off.
        Assert.Equal(Width(typed, Body with { Tags = false }), Width(RichText.Plain(typed), Body), 3);
    }

    /// <summary>A parser that rescanned the rest of the text for each character would take hours here.</summary>
    [Theory]
    [InlineData("<")]
    [InlineData("<b")]
    [InlineData("<b>")]
    [InlineData("<size=")]
    [InlineData("<color=red>")]
    [InlineData("</i>x<i>")]
    public void Parsing_takes_linear_time(string piece)
    {
        // The longest piece, "<color=red>", makes more than three million characters. No time
        // limit is set, so a slow parser shows by not finishing.
        var parsed = RichText.Parse(string.Concat(Enumerable.Repeat(piece, 300_000)) + "end");

        Assert.EndsWith("end", parsed.Text);
    }

    static string Describe(RichText rich)
    {
        var seen = new StringBuilder();
        foreach (var (start, end, marks) in rich.Spans)
        {
            // A size of 0 means that none was set, and a missing colour adds nothing, so unmarked
            // text gives an empty kind.
            var kind = (marks.Bold ? "b" : "") + (marks.Italic ? "i" : "")
                + (marks.Size > 0 ? marks.Size.ToString(CultureInfo.InvariantCulture) : "") + marks.Color;
            var text = rich.Text[start..end];
            // A picture takes precedence over the marks around it, and any picture other than the
            // ball is written as gold.
            seen.Append(marks.Picture is { } picture ? picture == ball.Picture ? "[ball]" : "[gold]" : kind == "" ? text : $"[{kind}:{text}]");
        }

        return seen.ToString();
    }
}

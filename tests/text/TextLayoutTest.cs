/*
 * Checks how TextLayout and Fonts shape, break, fit, truncate, hit-test and draw text with the
 * game's fonts. Many of the tests compare widths or pixel bytes with those of another text or
 * style, so no reference images are needed. Tests that change the static Fonts properties put them
 * back before they assert, because later tests read the same state.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Text;

public class TextLayoutTest : TextTest
{
    [Fact]
    public void Letters_are_shaped()
    {
        // A zero-width non-joiner keeps the two Arabic letters in their separate forms, so the
        // width differs from that of the joined pair.
        const string Apart = "\u200C";
        Assert.NotEqual(Width("ب" + Apart + "ب", Body), Width("بب", Body), 1);
        // Thai vowel signs and tone marks sit above their consonants and must add no width.
        Assert.Equal(Width("กน", Body), Width("กี่นี้", Body), 1);
        // Kerning pulls A and V together, so the word must be narrower than the sum of its
        // letters.
        Assert.True(Width("AVAVAV", Body) < 3 * (Width("A", Body) + Width("V", Body)) - 1);
    }

    [Theory]
    [InlineData("Ж")]
    [InlineData("Ω")]
    [InlineData("ท")]
    [InlineData("ف")]
    [InlineData("日")]
    [InlineData("か")]
    public void Every_script_has_glyphs_and_a_bold_weight(string character)
    {
        // U+E000 is a private-use character that the fonts draw as the box for a missing glyph. A
        // character that looks the same has no glyph.
        Assert.NotEqual(Draw("\uE000", Body), Draw(character, Body));
        // The sum of the alpha values measures the ink. Weight 900 must have over 10% more, which
        // fails if a script's font ignores the weight.
        Assert.True(Covered(Draw(character, Body)) * 1.1 < Covered(Draw(character, Body with { Weight = 900 })));
    }

    [Fact]
    public void The_fallback_list_decides_which_font_supplies_a_missing_character()
    {
        var box = Draw("\uE000", Body);
        // Kept and put back before the assertions, so that a failing one does not leave later
        // tests with the Thai font alone.
        var usual = Fonts.Fallback;
        Fonts.Fallback = [.. Fonts.All.Where(f => f.Family == "Noto Sans Thai")];
        var missing = Draw("日", Body);
        Fonts.Fallback = usual;

        Assert.Equal(box, missing);
        // Text and style are the same as in the drawing with the Thai list, so this also fails if
        // a layout made under the old list is reused.
        Assert.NotEqual(box, Draw("日", Body));
    }

    [Fact]
    public void The_emoji_font_supplies_emoji_but_not_the_spaces_after_them()
    {
        // The variation selector U+FE0F asks for the emoji form of the digit.
        const string Keycap = "1\uFE0F";
        // The difference between the two widths is the width of one space in the body font.
        var space = Width("H H", Body) - Width("HH", Body);
        var digit = Draw(Keycap, Body);
        // The Japanese font has digits and spaces of its own, so it shows what is taken from the
        // emoji font: the digit before the selector must change, and the space after "日" must not.
        Fonts.Emoji = Fonts.All.First(f => f.Family == "Noto Sans JP");
        var (spaceAfter, emoji) = (Width("日 H", Body) - Width("日H", Body), Draw(Keycap, Body));
        Fonts.Emoji = null;

        Assert.Equal(space, spaceAfter, 2);
        Assert.NotEqual(digit, emoji);
    }

    [Fact]
    public void Glyphs_and_upper_casing_follow_the_language()
    {
        var capitals = Body with { UpperCase = true };
        var russian = Draw("т", Body);
        Assert.Equal(Draw("TITLE", Body), Draw("title", capitals));
        // Turkish upper-cases "i" to a dotted "İ", and Bulgarian has its own form of "т". Both
        // texts were already drawn in the previous language, so a change of language must also
        // reach layouts that exist.
        Fonts.Language = "tr";
        var turkish = Draw("title", capitals);
        Fonts.Language = "bg";
        var bulgarian = Draw("т", Body);
        Fonts.Language = "en";

        Assert.Equal(Draw("TİTLE", Body), turkish);
        Assert.NotEqual(russian, bulgarian);
    }

    [Fact]
    public void Tabular_digits_have_equal_widths()
    {
        var clock = Display with { Tabular = true };
        Assert.Equal(Width("00:00", clock), Width("11:11", clock), 3);
        // Shows that the digits differ in width without Tabular; otherwise the first assertion
        // would prove nothing.
        Assert.NotEqual(Width("00:00", Display), Width("11:11", Display), 1);
    }

    [Theory]
    [InlineData("one two three", "one two|three")]
    [InlineData("one  two", "one|two")]
    [InlineData("a\nb\r\nc\n", "a|b|c|")]
    [InlineData("well-known 24-17 -5", "well-|known|24-17|-5")]
    [InlineData("viens jouer !", "viens|jouer !")]
    [InlineData("unbelievable", "unbel|ievab|le")]
    [InlineData("日本代表、「勝利」だ", "日本代|表、「勝|利」だ")]
    [InlineData("ทีมของเราเล่นเก่ง", "ทีมของ|เราเล่น|เก่ง")]
    public void Lines_break_where_the_script_allows_it(string text, string expected)
    {
        // The widest expected line plus 1 is just enough for the expected breaks. In "one two
        // three" the width holds "one two", so "three" must move down. "unbelievable" has no place
        // to break and is split where the width runs out.
        var width = expected.Split('|').Max(l => Width(l, Body)) + 1;
        var layout = TextLayout.Of(text, Body, width);

        // Trimming drops the spaces and line breaks around a line, so the cases state only the
        // visible text.
        Assert.Equal(expected, string.Join('|', layout.Lines.Select(l => text[l.Start..l.End].Trim())));
        Assert.All(layout.Lines, l => Assert.True(l.Width <= width));
    }

    [Fact]
    public void A_text_fits_into_its_measured_size()
    {
        foreach (var text in new[] { "Touchdown, 20 yards!", "فاز فريقك 24-17 على Dallas", "日本代表 <size=60>勝利</size>" })
        {
            var measured = TextLayout.Measure(text, Body);
            // MinSize and Ellipsis allow the layout to shrink or cut the text. A measured size
            // that is even slightly too small would therefore show as a smaller size, a cut or a
            // second line.
            var layout = TextLayout.Of(text, (Body with { MinSize = 10, Ellipsis = true }), measured.Width, measured.Height);
            Assert.Equal((1, Body.Size, false), (layout.Lines.Count, layout.Size, layout.IsCut));
        }

        Assert.Equal(SKSize.Empty, TextLayout.Measure("", Body));
    }

    [Theory]
    [InlineData("Wide receiver of the year", false, 300, 60)]
    [InlineData("Wide receiver of the year, and a line or two more", true, 300, 90)]
    public void The_largest_whole_size_that_fits_is_taken(string text, bool wrap, float width, float height)
    {
        var style = Body with { Size = 80, MinSize = 5, Wrap = wrap };
        var size = TextLayout.Of(text, style, width, height).Size;

        // The range leaves out both ends, 5 and 80, so the size must come from the search and not
        // from one of its limits.
        Assert.InRange(size, 6, 79);
        Assert.Equal(size, MathF.Round(size));
        Assert.True(Fits(size));
        // The next whole size must not fit, which proves that the size found is the largest.
        Assert.False(Fits(size + 1));

        bool Fits(float tried)
        {
            // Measured anew at a set size with the same wrapping width, so the check does not
            // depend on how the layout searched.
            var measured = TextLayout.Measure(text, style with { Size = tried }, width);
            return measured.Width <= width && measured.Height <= height;
        }
    }

    [Theory]
    [InlineData("The longest team name of the whole league", false)]
    [InlineData("The longest team name of the whole league", true)]
    [InlineData("فاز فريقك على الفريق الآخر في الأسبوع الأخير من الموسم", false)]
    [InlineData("日本代表日本代表日本代表日本代表日本代表日本代表", true)]
    public void A_text_that_is_too_long_shrinks_first_and_is_then_truncated(string text, bool wrap)
    {
        var style = (Body with { Wrap = wrap }).Fitted();
        var full = Width(text, Body);

        var shrunk = TextLayout.Of(text, style, full * 0.9f, 50);
        Assert.False(shrunk.IsCut);
        // 90% of the width asks for at most 36 of the original 40, which is still above the lower
        // limit of 32.
        Assert.InRange(shrunk.Size, 32, 36);

        // 40% of the width would need a size of 16. The size stops at 32 and the rest is cut. The
        // height of 50 keeps the wrapping cases to a single line too.
        var cut = TextLayout.Of(text, style, full * 0.4f, 50);
        Assert.True(cut.IsCut);
        Assert.Equal(32, cut.Size);
        var line = Assert.Single(cut.Lines);
        // The lower bound makes sure that the cut does not remove much more than it has to.
        Assert.InRange(line.Width, full * 0.3f, full * 0.4f);
        Assert.InRange(cut.Bounds.Right, 0, full * 0.4f + 32);
    }

    [Fact]
    public void Each_line_that_is_too_wide_is_truncated_separately()
    {
        // Without wrapping, a line break in the text still starts a new line. The short second
        // line must keep its full width although the layout as a whole counts as cut.
        var style = Body with { Wrap = false, Ellipsis = true };
        var layout = TextLayout.Of("much too long a line\nshort", style, 200, 200);

        Assert.True(layout.IsCut);
        Assert.Equal(Width("short", Body), layout.Lines[1].Width, 2);
    }

    [Fact]
    public void Capitals_are_centred()
    {
        var layout = TextLayout.Of("H", Display with { Place = TextPlace.Middle, Align = TextAlign.Center }, 200, 60);
        var rows = Enumerable.Range(0, 60).Where(y => Row(layout, y)).ToArray();

        // The middle of the box at 30 plus 0.33 of the size 40 puts the baseline at 43.2.
        Assert.Equal(30 + 0.33f * 40, layout.FirstBaseline, 2);
        // The last row reaches down to y + 1, hence the added 1 before halving. The drawn rows may
        // be off centre by 0.75 at most.
        Assert.Equal(30, (rows[0] + rows[^1] + 1) / 2f, 0.75f);
        Assert.Equal(100, layout.Lines[0].Left + layout.Lines[0].Width / 2, 2);

        static bool Row(TextLayout layout, int y)
        {
            using var surface = SKSurface.Create(new SKImageInfo(200, 60, SKColorType.Rgba8888));
            layout.Draw(surface.Canvas, new TextInk(SKColors.White));
            using var pixels = surface.PeekPixels();
            // Pixels that are at most half covered are ignored, so that soft edges do not count as
            // part of the letter.
            return Enumerable.Range(0, 200).Any(x => pixels.GetPixelColor(x, y).Alpha > 127);
        }
    }

    [Theory]
    [InlineData("Touchdown, efficient", 1)]
    [InlineData("Touchdown, of all the wrapped lines", 3)]
    [InlineData("فاز فريقك على الفريق", 1)]
    [InlineData("فاز فريقك 24-17 على Dallas Stars في الأسبوع", 3)]
    [InlineData("กี่นี้ 日本 e\u0301x 👩‍🚀", 1)]
    public void Hit_testing_a_caret_returns_its_position(string text, int lines)
    {
        // An infinite width keeps the text on one line. A width of 1/2.2 of the text needs three
        // lines.
        var layout = TextLayout.Of(text, Body, lines == 1 ? float.PositiveInfinity : Width(text, Body) / 2.2f);
        Assert.Equal(lines, layout.Lines.Count);
        // Gives the start of each text element, so no caret is tried inside an emoji or between a
        // letter and its accent.
        var places = System.Globalization.StringInfo.ParseCombiningCharacters(text);
        foreach (var place in places)
        {
            var caret = layout.CaretAt(place);
            var found = layout.CaretAt(layout.PlaceAt(caret.Left, caret.MidY));
            // Compares positions and not indices, because two places can share one caret position,
            // for example where the direction changes.
            Assert.Equal((caret.Left, caret.Top), (found.Left, found.Top));
        }

        // The loop would also pass if all carets were in one spot. Of the 20 places in "Touchdown,
        // efficient", at least 16 must therefore differ.
        Assert.True(places.Select(p => layout.CaretAt(p)).Distinct().Count() > places.Length * 3 / 4);
    }

    [Fact]
    public void Bidirectional_text_is_reordered()
    {
        const string Text = "ab אב 12 [cd] גד";
        var layout = TextLayout.Of(Text, Body with { Tags = false });
        // Sorts the characters by the middle of their drawn area, which gives the order seen from
        // left to right. Single also requires that each character has exactly one area.
        var seen = Enumerable.Range(0, Text.Length).Where(i => Text[i] != ' ')
            .OrderBy(i => Middle(layout.Areas(i, i + 1).Single())).Select(i => Text[i]);

        // The text starts with a Latin letter and so runs left to right. The number after the
        // Hebrew word belongs to the right-to-left stretch and appears to the left of that word.
        Assert.Equal("ab12בא[cd]דג", string.Concat(seen));
        Assert.True(TextLayout.Of("אב cd", Body).IsRightToLeft);

        static float Middle(SKRect area) => area.MidX;
    }

    [Fact]
    public void Colour_tags_apply_and_inherit_the_texts_alpha()
    {
        Assert.Equal(Draw("I", Body, new TextInk(SKColors.Red)), Draw("<color=red>I", Body));
        // The tag replaces the blue but keeps the ink's alpha of 100, so a fading text fades its
        // coloured parts too.
        Assert.Equal(Draw("I", Body, new TextInk(SKColors.Red.WithAlpha(100))),
            Draw("<color=red>I", Body, new TextInk(SKColors.Blue.WithAlpha(100))));
        Assert.NotEqual(Draw("I", Body), Draw("I", Body, new TextInk(SKColors.White) { OutlineColor = SKColors.Red, OutlineWidth = 2 }));
    }

    [Fact]
    public void Equal_texts_share_a_layout_and_drawing_it_allocates_nothing()
    {
        var layout = TextLayout.Of("Touchdown <b>now</b>", Display, 300, 60);
        // The empty "with" makes a style of equal values, so the shared layout must be found by
        // value.
        Assert.Same(layout, TextLayout.Of("Touchdown " + "<b>now</b>", Display with { }, 300, 60));
        using var surface = SKSurface.Create(new SKImageInfo(300, 60));
        var canvas = surface.Canvas;
        var ink = new TextInk(SKColors.White) { ShadowColor = SKColors.Black, ShadowDrop = 3 };
        // The first drawing stays outside the measurement, because it may create things that are
        // kept for later ones.
        layout.Draw(canvas, ink);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            layout.Draw(canvas, ink, 0.5f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Random_text_never_breaks_the_layout()
    {
        // The fixed seed repeats the same 3000 texts in each run, so a failure can be reproduced.
        var random = new Random(20);
        // Single characters are picked from this string, so halves of surrogate pairs, joiners,
        // direction overrides and control characters also turn up alone.
        const string Characters = "ab 1-.<>/=#\n\r\t\0\u200D\u200F\u202E\u2060\uFFFC\uD83D\uDC69\uFE0F\u0301\u0E33กีافلاאב日ー「」(]%";
        string[] pieces = ["<b>", "</b>", "<size=70>", "<size=1>", "<color=red>", "</size>", "<sprite=1>"];
        SpriteSource.ByNumber = _ => new Plain(SKColors.Red);
        for (var i = 0; i < 3000; i++)
        {
            // Up to 29 pieces, possibly none. About one in six is a tag, which may be unclosed or
            // closed without having been opened.
            var text = string.Concat(Enumerable.Range(0, random.Next(30))
                .Select(_ => random.Next(6) == 0 ? pieces[random.Next(pieces.Length)] : Characters[random.Next(Characters.Length)].ToString()));
            var style = Body with { Wrap = random.Next(2) == 0, UpperCase = random.Next(4) == 0, Tracking = random.Next(3) * 0.1f };
            if (random.Next(2) == 0)
                style = style.Fitted();
            // Widths run from -1 to 399 and heights from 0 to 99, so boxes without any room are
            // included.
            var layout = TextLayout.Of(text, style, random.Next(-1, 400), random.Next(0, 100));
            for (var place = 0; place <= layout.Text.Length; place++)
                Assert.InRange(layout.PlaceAt(layout.CaretAt(place).Left, random.Next(100)), 0, layout.Text.Length);
            // One infinite or undefined number makes the whole sum so, which lets a single check
            // cover all lines.
            Assert.True(float.IsFinite(layout.Bounds.Width + layout.Lines.Sum(l => l.Left + l.Width + l.Baseline)));
        }
    }

    /// <summary>Quadratic time would take hours here.</summary>
    [Theory]
    [InlineData("a")]
    [InlineData("a b ")]
    [InlineData("א(1")]
    [InlineData("<color=red>a<color=blue>b")]
    [InlineData("\u0301")]
    public void Layout_takes_linear_time(string piece)
    {
        // Each case has about 200,000 characters whatever the length of its piece, so their times
        // can be compared.
        var text = string.Concat(Enumerable.Repeat(piece, 200_000 / piece.Length));

        Assert.True(TextLayout.Of(text, Body.Fitted(), 500, 10_000).Lines.Count > 0);
    }
}

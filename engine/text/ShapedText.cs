namespace Gridora.Engine;

/// <summary>Everything that affects shaping. The font size doesn't.</summary>
readonly record struct ShapeKey(
    string Text, string Family, int Weight, bool Bold, bool Italic, bool UpperCase, bool Tabular, float Tracking, bool Tags);

/// <summary>A glyph for the character at index <c>At</c>. Lengths are in em, y up.</summary>
readonly record struct ShapedGlyph(ushort Id, int At, float Advance, float X, float Y);

/// <summary>A run with one face, direction and formatting. Its glyphs are ordered left to right; a picture has none.</summary>
readonly record struct ShapedRun(
    FontFace? Face, bool Slanted, TextMarks Marks, int Start, int End, int Glyph, int GlyphEnd, byte Level)
{
    internal bool RightToLeft => (Level & 1) == 1;

    internal float SizeIn(float size) => Marks.Size > 0 ? Marks.Size : size;
}

/// <summary>
/// One line: the indices of its start, its visible end, its end and the next line's start. A truncated line ends with an ellipsis, which is
/// included in its width.
/// </summary>
readonly record struct LineCut(int Start, int SeenEnd, int End, int Next, float Width, float Tallest, bool CutOff = false);

[Flags]
enum TextStop : byte { None = 0, Caret = 1, Break = 2, Glyph = 4 }

/// <summary>
/// A shaped text, valid for any font size, so that wrapping and shrinking need no reshaping. Widths and stops are indexed by char; a
/// character of several chars has them at its first.
/// </summary>
sealed record ShapedText(string Text, ShapedGlyph[] Glyphs, ShapedRun[] Runs, float[] Widths, TextStop[] Stops, byte[]? Paragraphs)
{
    // Tolerance for rounding errors in summed widths: a text must fit its own preferred width.
    internal const float Slack = 0.01f;

    /// <summary>1 if the paragraph at that index is right to left, else 0.</summary>
    internal byte ParagraphLevel(int at) => Paragraphs is not null && at < Paragraphs.Length ? Paragraphs[at] : (byte)0;

    internal bool IsStop(int at) => at >= Text.Length || Stops[at].HasFlag(TextStop.Caret);

    /// <summary>Wraps the text to the given width. False if a word had to be split.</summary>
    internal bool Cut(float size, float width, List<LineCut> lines)
    {
        lines.Clear();
        var whole = true;
        var run = 0;
        for (var start = 0; start <= Text.Length;)
        {
            var line = new LineCut(start, start, start, start, 0, 0);
            var atBreak = line;
            var x = 0f;
            for (var i = start; ; i++)
            {
                line = line with { End = i, Next = i + 1 };
                if (i == Text.Length || Text[i] == '\n')
                    break;
                while (Runs[run].End <= i)
                    run++;
                var letters = Runs[run].SizeIn(size);
                var stop = i > start ? Stops[i] : TextStop.None;
                if (stop.HasFlag(TextStop.Break))
                    atBreak = line with { Next = i };
                x += Widths[i] * letters;
                if (!LineBreaks.IsBlank(Text[i]))
                {
                    if (x > width + Slack && stop.HasFlag(TextStop.Caret))
                    {
                        if (atBreak.End == start)
                        {
                            whole = false;
                            atBreak = line with { Next = i };
                        }

                        line = atBreak;
                        break;
                    }

                    line = line with { SeenEnd = i + 1, Width = x };
                }

                line = line with { Tallest = Math.Max(line.Tallest, letters) };
            }

            lines.Add(line with { Tallest = line.Tallest > 0 ? line.Tallest : size });
            start = line.Next;
            while (run > 0 && Runs[run].Start > start)
                run--;
        }

        return whole;
    }

    /// <summary>Truncates a line to the given width.</summary>
    internal LineCut Shorten(LineCut line, float size, float width)
    {
        var run = Array.FindIndex(Runs, r => r.End > line.Start);
        var x = 0f;
        var cut = line with { SeenEnd = line.Start, End = line.Start, Width = 0, CutOff = true };
        for (var i = line.Start; i < line.SeenEnd; i++)
        {
            while (Runs[run].End <= i)
                run++;
            x += Widths[i] * Runs[run].SizeIn(size);
            if (x > width)
                break;
            if (IsStop(i + 1) && !LineBreaks.IsBlank(Text[i]))
                cut = cut with { SeenEnd = i + 1, End = i + 1, Width = x };
        }

        return cut;
    }

    /// <summary>The width of a range within one run.</summary>
    internal float Width(int run, int start, int end, float size)
    {
        var width = 0f;
        for (var i = start; i < end; i++)
            width += Widths[i];
        return width * Runs[run].SizeIn(size);
    }

    /// <summary>The glyphs of a range within one run.</summary>
    internal ReadOnlySpan<ShapedGlyph> Letters(int run, int start, int end)
    {
        var (first, last) = (Runs[run].Glyph, Runs[run].GlyphEnd);
        if (start > Runs[run].Start || end < Runs[run].End)
            (first, last) = Runs[run].RightToLeft ? (Search(run, end), Search(run, start)) : (Search(run, start), Search(run, end));
        return Glyphs.AsSpan(first, last - first);
    }

    /// <summary>Binary search for the run's first glyph that is visually to the right of a text index.</summary>
    int Search(int run, int place)
    {
        var (low, high) = (Runs[run].Glyph, Runs[run].GlyphEnd);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (Glyphs[middle].At >= place == Runs[run].RightToLeft)
                low = middle + 1;
            else
                high = middle;
        }

        return low;
    }
}

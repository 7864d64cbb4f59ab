/*
 * Turns a text, style and box into a finished layout and keeps recent results in caches. Set
 * builds a layout through Make, which shapes the text, finds a font size, cuts lines, truncates if
 * asked, then places and prints each line into the batch. Measure stops after cutting. The steps
 * communicate through static scratch lists, chiefly the current line cuts, so they must run in
 * that order and under the lock.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Everything that affects a layout.</summary>
readonly record struct LayoutKey(string Text, TextStyle Style, float Width, float Height);

/// <summary>Lays out texts in boxes: chooses the font size, breaks the lines and positions the glyphs and pictures.</summary>
static class TextLayoutEngine
{
    const int CacheSize = 1000;

    /// <summary>Half the cap height, in em: the distance from the middle of the capitals down to the baseline.</summary>
    const float MiddleToBaseline = 0.33f;

    // Tests draw from many threads. In the game the lock is uncontended.
    static readonly Lock gate = new();
    static readonly BoundedCache<LayoutKey, TextLayout> layouts = new(CacheSize);
    static readonly BoundedCache<ShapeKey, ShapedText> texts = new(CacheSize);
    /// <summary>
    /// The shaper reuses its buffers, so this may be called only while the gate is held.
    /// </summary>
    static readonly Func<ShapeKey, ShapedText> shape = new TextShaper().Shape;
    static readonly GlyphBatch batch = new();
    /// <summary>
    /// Overwritten by each call to Cut; Widest, Height and CutOff work on whatever the latest one
    /// left here.
    /// </summary>
    static readonly List<LineCut> cuts = [];
    static readonly List<LinePiece> pieces = [];
    static readonly List<PlacedPicture> pictures = [];

    internal static TextLayout Set(LayoutKey key)
    {
        lock (gate)
            return layouts.Get(key, Make);
    }

    /// <summary>
    /// Measures at the full style size, ignoring MinSize and Ellipsis, so a text that shrinks or is
    /// truncated can measure larger than its layout.
    /// </summary>
    internal static SKSize Measure(string text, TextStyle style, float width)
    {
        if (text.Length == 0)
            return SKSize.Empty;
        lock (gate)
        {
            Shape(text, style).Cut(style.Size, style.Wrap ? width : float.PositiveInfinity, cuts);
            return new SKSize(Widest(), Height(style));
        }
    }

    /// <summary>Incremented whenever existing layouts become invalid.</summary>
    internal static int Version { get; private set; }

    /// <summary>Invalidates all layouts, because a font or a sprite that they lack may have been added.</summary>
    internal static void Invalidate()
    {
        lock (gate)
        {
            layouts.Clear();
            // Shaped texts hold the faces chosen for them, so keeping them would rebuild layouts
            // with the old fonts.
            texts.Clear();
            Version++;
        }

        Renderer.Touch();
    }

    /// <summary>
    /// The key omits size, alignment and line height, so one shaping serves every size that
    /// FindSize tries. A new style property that affects shaping must be added to it.
    /// </summary>
    static ShapedText Shape(string text, TextStyle style) => texts.Get(
        new ShapeKey(text, style.Family, style.Weight, style.Bold, style.Italic, style.UpperCase, style.Tabular, style.Tracking, style.Tags),
        shape);

    static TextLayout Make(LayoutKey key)
    {
        var (_, style, width, height) = key;
        var text = Shape(key.Text, style);
        var size = FindSize(text, key);
        var dots = style.Ellipsis ? Shape("…", style) : null;
        // FindSize leaves the cuts of the last size it tried, which need not be the one it
        // returned.
        text.Cut(size, style.Wrap ? width : float.PositiveInfinity, cuts);
        var isCut = dots is not null && CutOff(text, key, size, DotsWidth(dots, size));
        // Without a finite width, lines align within the widest one, measured after truncation so
        // that it includes the dots.
        var boxWidth = float.IsFinite(width) ? width : Widest();
        // Negative if the lines overflow: 120 of text in a box of 100 starts at -10 for Middle and
        // -20 for Bottom.
        var top = style.Place switch
        {
            _ when !float.IsFinite(height) => 0,
            TextPlace.Middle => (height - Height(style)) / 2,
            TextPlace.Bottom => height - Height(style),
            _ => 0,
        };
        var lines = new TextLine[cuts.Count];
        pieces.Clear();
        pictures.Clear();
        // Carried from line to line, so that runs which ended on earlier lines aren't scanned
        // again.
        var run = 0;
        for (var i = 0; i < lines.Length; i++)
        {
            var cut = cuts[i];
            var left = style.Align switch
            {
                TextAlign.Center => (boxWidth - cut.Width) / 2,
                TextAlign.Right => boxWidth - cut.Width,
                _ => 0,
            };
            var high = cut.Tallest * style.LineHeight;
            // Centres the capitals in the line: at size 36 and line height 1.24 the line is 44.64
            // high and its baseline lies 22.32 + 11.88 = 34.2 below its top.
            var baseline = top + high / 2 + cut.Tallest * MiddleToBaseline;
            lines[i] = new TextLine(cut.Start, cut.End, left, cut.Width, top, high, baseline);
            PlaceLine(text, i, lines[i], cut, size, ref run, dots);
            top += high;
        }

        var bounds = batch.Bounds;
        return new TextLayout(text, size, lines, [.. pieces], batch.Finish(), [.. pictures], bounds, isCut);
    }

    static float DotsWidth(ShapedText dots, float size) => dots.Width(0, 0, dots.Text.Length, size);

    /// <summary>Drops the lines that don't fit and truncates those that are too wide. False if everything fit.</summary>
    static bool CutOff(ShapedText text, LayoutKey key, float size, float dots)
    {
        var fitting = 0;
        var height = 0f;
        while (fitting < cuts.Count && (height += cuts[fitting].Tallest * key.Style.LineHeight) <= key.Height + ShapedText.Slack)
            fitting++;
        // The first line stays even if it is too high for the box.
        var last = Math.Max(1, fitting) - 1;
        var dropped = last < cuts.Count - 1;
        var isCut = dropped;
        cuts.RemoveRange(last + 1, cuts.Count - last - 1);
        for (var i = 0; i < cuts.Count; i++)
        {
            // The last line kept gets dots when lines after it were dropped, even if it is narrow
            // enough itself.
            if (cuts[i].Width <= key.Width + ShapedText.Slack && !(dropped && i == last))
                continue;
            var cut = text.Shorten(cuts[i], size, key.Width - dots);
            cuts[i] = cut with { Width = cut.Width + dots };
            isCut = true;
        }

        return isCut;
    }

    /// <summary>Positions the parts of a line in visual order.</summary>
    static void PlaceLine(ShapedText text, int number, TextLine line, LineCut cut, float size, ref int run, ShapedText? dots)
    {
        var paragraph = text.ParagraphLevel(cut.Start);
        var first = pieces.Count;
        while (run < text.Runs.Length && text.Runs[run].End <= cut.Start)
            run++;
        for (var r = run; r < text.Runs.Length && text.Runs[r].Start < cut.End; r++)
        {
            var start = Math.Max(cut.Start, text.Runs[r].Start);
            var end = Math.Min(cut.End, text.Runs[r].End);
            // Splits a run at the end of the visible text: with SeenEnd 8, a run from 0 to 10
            // gives pieces 0–8 and 8–10. A run wholly beyond it becomes one trailing piece.
            var seen = Math.Clamp(cut.SeenEnd, start, end);
            if (seen > start)
                pieces.Add(new LinePiece(number, r, start, seen, text.Runs[r].Level, 0, 0));
            // Trailing spaces take the paragraph's direction, whatever precedes them.
            if (end > seen)
                pieces.Add(new LinePiece(number, r, seen, end, paragraph, 0, 0));
        }

        // A view into the list itself, so edits persist, but nothing may be added to pieces while
        // it is in use.
        var seenPieces = CollectionsMarshal.AsSpan(pieces)[first..];
        var x = line.Left;
        foreach (ref var piece in seenPieces)
        {
            piece = piece with { Width = text.Width(piece.Run, piece.Start, piece.End, size) };
            // Reordering moves the trailing spaces of a right-to-left paragraph to the left end.
            // Starting further left by their width keeps the visible text at line.Left.
            if (paragraph == 1 && piece.Start >= cut.SeenEnd)
                x -= piece.Width;
        }

        if (text.Paragraphs is not null)
            Reorder(seenPieces);
        // Right-to-left text ends at the left, so its dots come first and push the pieces right.
        if (cut.CutOff && paragraph == 1)
            x += PrintDots(dots!, size, x, line.Baseline);
        foreach (ref var piece in seenPieces)
        {
            piece = piece with { Left = x };
            Print(text, piece, cut.SeenEnd, size, line.Baseline);
            x += piece.Width;
        }

        if (cut.CutOff && paragraph == 0)
            PrintDots(dots!, size, x, line.Baseline);
    }

    /// <summary>Reverses the right-to-left parts, from the highest embedding level down.</summary>
    static void Reorder(Span<LinePiece> line)
    {
        var highest = 0;
        foreach (var piece in line)
            highest = Math.Max(highest, piece.Level);
        // For pieces A B C D with levels 0, 1, 2, 2, level 2 gives A B D C and level 1 then gives
        // A C D B, so C and D read left to right again.
        for (var level = highest; level > 0; level--)
            for (var i = 0; i < line.Length; i++)
            {
                var end = i;
                while (end < line.Length && line[end].Level >= level)
                    end++;
                line[i..end].Reverse();
                i = end;
            }
    }

    static void Print(ShapedText text, LinePiece piece, int seenEnd, float size, float baseline)
    {
        if (piece.Start >= seenEnd)
            return;
        var run = text.Runs[piece.Run];
        var letters = run.SizeIn(size);
        if (run.Marks.Picture is { } picture)
        {
            // As high as the font size, centred on the middle of the capitals.
            var top = baseline - letters * (MiddleToBaseline + 0.5f);
            var place = SKRect.Create(piece.Left, top, piece.Width, letters);
            var bleed = picture.Bleed;
            pictures.Add(new PlacedPicture(picture, place));
            // The bleed widens only the bounds; the picture's place and the advance stay the same.
            batch.Reach(new SKRect(place.Left - bleed.Left, place.Top - bleed.Top, place.Right + bleed.Right, place.Bottom + bleed.Bottom));
        }
        else
            batch.Print(run, text.Letters(piece.Run, piece.Start, piece.End), letters, piece.Left, baseline);
    }

    static float PrintDots(ShapedText dots, float size, float x, float baseline)
    {
        batch.Print(dots.Runs[0], dots.Glyphs, size, x, baseline);
        return DotsWidth(dots, size);
    }

    /// <summary>
    /// Binary search over whole sizes, assuming that if a size fits, smaller ones do too. For 36
    /// with a minimum of 28.8 it searches 29 to 35. The lowest size is returned even if it doesn't
    /// fit, leaving the rest to truncation.
    /// </summary>
    static float FindSize(ShapedText text, LayoutKey key)
    {
        var style = key.Style;
        if (style.MinSize <= 0 || style.MinSize >= style.Size || Fits(style.Size))
            return style.Size;
        var low = (int)MathF.Ceiling(style.MinSize);
        var high = (int)MathF.Ceiling(style.Size) - 1;
        while (low < high)
        {
            // Rounds up, since otherwise low = middle would loop forever once high is low + 1.
            var middle = (low + high + 1) / 2;
            if (Fits(middle))
                low = middle;
            else
                high = middle - 1;
        }

        // Rounding the minimum up can pass the style's size: 35.2 becomes 36 for a size of 35.6.
        return Math.Min(low, style.Size);

        // Cut must come first, because it fills the list that Widest and Height read.
        bool Fits(float size) => text.Cut(size, style.Wrap ? key.Width : float.PositiveInfinity, cuts)
            && Widest() <= key.Width + ShapedText.Slack && Height(style) <= key.Height + ShapedText.Slack;
    }

    static float Widest()
    {
        var widest = 0f;
        foreach (var cut in cuts)
            widest = Math.Max(widest, cut.Width);
        return widest;
    }

    static float Height(TextStyle style)
    {
        var height = 0f;
        foreach (var cut in cuts)
            height += cut.Tallest * style.LineHeight;
        return height;
    }
}

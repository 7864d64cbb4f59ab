using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A line's position in the box. Left and Width exclude trailing spaces.</summary>
public readonly record struct TextLine(int Start, int End, float Left, float Width, float Top, float Height, float Baseline);

/// <summary>Glyphs of one colour; null means the text's own colour.</summary>
readonly record struct ColouredGlyphs(SKColor? Color, SKTextBlob Blob);

/// <summary>An inline picture and its position.</summary>
readonly record struct PlacedPicture(Picture Picture, SKRect Area);

/// <summary>A part of a line with one direction, at its visual position.</summary>
readonly record struct LinePiece(int Line, int Run, int Start, int End, byte Level, float Left, float Width)
{
    internal bool RightToLeft => (Level & 1) == 1;
}

/// <summary>
/// A text laid out in a box: positioned lines, glyphs and pictures, ready to draw. It is immutable, and shared by equal texts in equal
/// boxes. Lengths are canvas units from the box's top left corner, y down.
/// </summary>
public sealed class TextLayout
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    [ThreadStatic] static SKPaint? paint;

    readonly ShapedText source;
    readonly ColouredGlyphs[] letters;
    readonly PlacedPicture[] pictures;
    readonly LinePiece[] pieces;

    internal TextLayout(
        ShapedText source, float size, TextLine[] lines, LinePiece[] pieces, ColouredGlyphs[] letters, PlacedPicture[] pictures,
        SKRect bounds, bool isCut)
    {
        this.source = source;
        this.pieces = pieces;
        this.letters = letters;
        this.pictures = pictures;
        Size = size;
        Lines = lines;
        IsCut = isCut;
        Bounds = bounds;
    }

    /// <summary>The visible text, without tags. All text indices refer to this string.</summary>
    public string Text => source.Text;

    /// <summary>The actual font size, which may be smaller than the style's.</summary>
    public float Size { get; }

    public IReadOnlyList<TextLine> Lines { get; }

    /// <summary>Whether the text was too long and ends with an ellipsis.</summary>
    public bool IsCut { get; }

    /// <summary>Whether the first paragraph is right to left.</summary>
    public bool IsRightToLeft => source.ParagraphLevel(0) == 1;

    public float FirstBaseline => Lines[0].Baseline;

    /// <summary>The bounds of the glyphs and pictures, excluding outline and shadow.</summary>
    public SKRect Bounds { get; }

    /// <summary>Lays out a text in a box of the given size. Without a size, the box fits the text.</summary>
    public static TextLayout Of(
        string text, TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity) =>
        TextLayoutEngine.Set(new LayoutKey(text, style, width, height));

    /// <summary>Measures a text at its full font size, wrapped to the given width. An empty text has size zero.</summary>
    public static SKSize Measure(string text, TextStyle style, float width = float.PositiveInfinity) =>
        TextLayoutEngine.Measure(text, style, width);

    /// <summary>Draws the text, without shaping, layout or allocation.</summary>
    public void Draw(SKCanvas canvas, in TextInk ink, float alpha = 1)
    {
        var pen = paint ??= new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        pen.StrokeWidth = ink.OutlineWidth * 2;
        if (ink.ShadowColor.Alpha > 0)
        {
            pen.Style = ink.OutlineWidth > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            pen.Color = Faded(ink.ShadowColor, alpha);
            foreach (var part in letters)
                canvas.DrawText(part.Blob, 0, ink.ShadowDrop, pen);
        }

        if (ink is { OutlineWidth: > 0, OutlineColor.Alpha: > 0 })
        {
            pen.Style = SKPaintStyle.Stroke;
            pen.Color = Faded(ink.OutlineColor, alpha);
            foreach (var part in letters)
                canvas.DrawText(part.Blob, 0, 0, pen);
        }

        pen.Style = SKPaintStyle.Fill;
        foreach (var part in letters)
        {
            // A colour tag overrides the colour, but the text's alpha still applies.
            pen.Color = part.Color is { } own ? Faded(own, alpha * ink.Color.Alpha / 255) : Faded(ink.Color, alpha);
            pen.Shader = part.Color is null ? ink.Fill : null;
            canvas.DrawText(part.Blob, 0, 0, pen);
        }

        pen.Shader = null;
        foreach (var part in pictures)
            Draw(canvas, part, alpha * ink.Color.Alpha / 255);
    }

    /// <summary>The glyphs as one path, for pictures that stroke or fill it.</summary>
    public SKPath Outline()
    {
        using var shape = new SKPathBuilder();
        using var font = new SKFont { Hinting = SKFontHinting.None, Subpixel = true };
        foreach (var piece in pieces)
        {
            var run = source.Runs[piece.Run];
            if (run.Face is null)
                continue;
            font.Typeface = run.Face.Typeface;
            font.Size = run.SizeIn(Size);
            var x = piece.Left;
            foreach (var letter in source.Glyphs.AsSpan(run.Glyph, run.GlyphEnd - run.Glyph))
            {
                if (letter.At < piece.Start || letter.At >= piece.End)
                    continue;
                using var outline = font.GetGlyphPath(letter.Id);
                if (outline is not null)
                    shape.AddPath(outline, x + letter.X * font.Size, Lines[piece.Line].Baseline - letter.Y * font.Size, SKPathAddMode.Append);
                x += letter.Advance * font.Size;
            }
        }

        return shape.Detach();
    }

    /// <summary>The caret before the character at an index: a zero-width rectangle as high as its line.</summary>
    public SKRect CaretAt(int place)
    {
        var number = Lines.Count - 1;
        while (number > 0 && Lines[number].Start > place)
            number--;
        var line = Lines[number];
        var x = line.Left;
        var last = -1;
        foreach (var piece in pieces)
        {
            if (piece.Line != number)
                continue;
            if (place >= piece.Start && place < piece.End)
            {
                x = Edge(piece, place);
                break;
            }

            if (piece.End <= last)
                continue;
            last = piece.End;
            x = Edge(piece, piece.End);
        }

        return new SKRect(x, line.Top, x, line.Top + line.Height);
    }

    /// <summary>The text index nearest to a point.</summary>
    public int PlaceAt(float x, float y)
    {
        var number = 0;
        while (number < Lines.Count - 1 && Lines[number + 1].Top <= y)
            number++;
        var place = Lines[number].Start;
        var nearest = float.PositiveInfinity;
        foreach (var piece in pieces)
            if (piece.Line == number)
                for (var i = piece.Start; i <= piece.End; i++)
                {
                    // The end of a wrapped line is also the start of the next line, and belongs to that one.
                    if (i < piece.End && !source.IsStop(i) || i == Lines[number].End && IsWrapped(number))
                        continue;
                    var distance = Math.Abs(Edge(piece, i) - x);
                    if (distance >= nearest)
                        continue;
                    nearest = distance;
                    place = i;
                }

        return place;
    }

    /// <summary>The rectangles covered by a range of characters, one per contiguous part.</summary>
    public IEnumerable<SKRect> Areas(int start, int end)
    {
        foreach (var piece in pieces)
        {
            if (start >= piece.End || end <= piece.Start)
                continue;
            var line = Lines[piece.Line];
            var from = Edge(piece, Math.Max(start, piece.Start));
            var to = Edge(piece, Math.Min(end, piece.End));
            yield return new SKRect(Math.Min(from, to), line.Top, Math.Max(from, to), line.Top + line.Height);
        }
    }

    bool IsWrapped(int line) => line + 1 < Lines.Count && Lines[line + 1].Start == Lines[line].End;

    /// <summary>The x position of the leading edge of the character at an index.</summary>
    float Edge(LinePiece piece, int place)
    {
        var size = source.Runs[piece.Run].SizeIn(Size);
        var x = 0f;
        for (var i = piece.Start; i < place; i++)
            x += source.Widths[i] * size;
        return piece.RightToLeft ? piece.Left + piece.Width - x : piece.Left + x;
    }

    static void Draw(SKCanvas canvas, PlacedPicture part, float alpha)
    {
        var pen = paint!;
        pen.Color = SKColors.White.WithAlpha((byte)(255 * alpha));
        canvas.Save();
        canvas.Translate(part.Area.Left, part.Area.Top);
        if (part.Picture.Keep)
        {
            var kept = PictureCache.Get(part.Picture, part.Area.Size);
            canvas.Scale(1 / kept.Key.Scale);
            canvas.DrawImage(kept.Image, -kept.Corner.X, -kept.Corner.Y, smooth, pen);
        }
        else if (alpha < 1)
            part.Picture.Draw(canvas, part.Area.Size, pen);
        else
            part.Picture.Draw(canvas, part.Area.Size);

        canvas.Restore();
    }

    static SKColor Faded(SKColor color, float alpha) => alpha >= 1 ? color : color.WithAlpha((byte)(color.Alpha * alpha));
}

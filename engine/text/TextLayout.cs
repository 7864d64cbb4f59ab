using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A line as it stands in the box. Left and Width span what is seen, without blanks at the end.</summary>
public readonly record struct TextLine(int Start, int End, float Left, float Width, float Top, float Height, float Baseline);

/// <summary>Letters of one colour, or of the text's own.</summary>
readonly record struct InkedLetters(SKColor? Color, SKTextBlob Blob);

/// <summary>A picture in its line.</summary>
readonly record struct PlacedPicture(Picture Picture, SKRect Place);

/// <summary>A piece of a line that runs in one direction, where it is seen.</summary>
readonly record struct LinePiece(int Line, int Run, int Start, int End, byte Level, float Left, float Width)
{
    internal bool RightToLeft => (Level & 1) == 1;
}

/// <summary>
/// A text set into a box: lines, letters and pictures at their places, ready to be drawn. It never changes, and equal
/// texts in equal boxes share one. Lengths are canvas units from the upper left corner of the box, y down.
/// </summary>
public sealed class TextLayout
{
    [ThreadStatic] static SKPaint? paint;

    readonly ShapedText source;
    readonly InkedLetters[] letters;
    readonly PlacedPicture[] pictures;
    readonly LinePiece[] pieces;

    internal TextLayout(
        ShapedText source, float size, TextLine[] lines, LinePiece[] pieces, InkedLetters[] letters, PlacedPicture[] pictures, bool isCut)
    {
        this.source = source;
        this.pieces = pieces;
        this.letters = letters;
        this.pictures = pictures;
        Size = size;
        Lines = lines;
        IsCut = isCut;
    }

    /// <summary>What is seen, without tags. Places in the text are places in this one.</summary>
    public string Text => source.Text;

    /// <summary>The size of the letters, which may be smaller than the style's.</summary>
    public float Size { get; }

    public IReadOnlyList<TextLine> Lines { get; }

    /// <summary>Whether the text was too long and ends with an ellipsis.</summary>
    public bool IsCut { get; }

    public float FirstBaseline => Lines[0].Baseline;

    /// <summary>All that drawing may touch, without outline and shadow.</summary>
    public SKRect Bounds
    {
        get
        {
            var all = SKRect.Empty;
            foreach (var part in letters)
                all = all.IsEmpty ? part.Blob.Bounds : SKRect.Union(all, part.Blob.Bounds);
            foreach (var part in pictures)
                all = all.IsEmpty ? part.Place : SKRect.Union(all, part.Place);
            return all;
        }
    }

    /// <summary>The text in a box of that size. Without a size the box is as large as the text.</summary>
    public static TextLayout Of(
        string text, TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity) =>
        TextSetter.Set(new LayoutKey(text, style, width, height));

    /// <summary>The room that a text takes at its full size, in lines no wider than given. No text takes none.</summary>
    public static SKSize Measure(string text, TextStyle style, float width = float.PositiveInfinity) =>
        TextSetter.Measure(text, style, width);

    /// <summary>Draws the text. Nothing is shaped, laid out or allocated for it.</summary>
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
            // Tags choose a colour, but what fades the text fades them too.
            pen.Color = part.Color is { } own ? Faded(own, alpha * ink.Color.Alpha / 255) : Faded(ink.Color, alpha);
            pen.Shader = part.Color is null ? ink.Fill : null;
            canvas.DrawText(part.Blob, 0, 0, pen);
        }

        pen.Shader = null;
        foreach (var part in pictures)
            Draw(canvas, part, alpha * ink.Color.Alpha / 255);
    }

    /// <summary>Where the caret stands before the sign at a place in the text: a rectangle without width, as high as its line.</summary>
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

    /// <summary>The place in the text that lies nearest to a point.</summary>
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
                    // The end of a wrapped line is also the start of the next one, and belongs there.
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

    bool IsWrapped(int line) => line + 1 < Lines.Count && Lines[line + 1].Start == Lines[line].End;

    /// <summary>Where the sign at a place begins, seen in its reading direction.</summary>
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
        canvas.Save();
        canvas.Translate(part.Place.Left, part.Place.Top);
        if (alpha < 1)
        {
            paint!.Color = SKColors.White.WithAlpha((byte)(255 * alpha));
            canvas.SaveLayer(paint);
        }

        part.Picture.Draw(canvas, part.Place.Size);
        if (alpha < 1)
            canvas.Restore();
        canvas.Restore();
    }

    static SKColor Faded(SKColor color, float alpha) => alpha >= 1 ? color : color.WithAlpha((byte)(color.Alpha * alpha));
}

using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Collects a layout's glyphs into text blobs by colour, so that drawing takes one call per colour.</summary>
sealed class GlyphBatch
{
    const float Slant = -0.21f;

    /// <summary>How far a glyph may extend beyond its advance width, in em.</summary>
    const float Overhang = 0.25f;

    readonly SKFont font = new()
    {
        Subpixel = true,
        LinearMetrics = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
    };

    readonly List<(SKColor? Color, SKTextBlobBuilder Sheet)> sheets = [];
    readonly Stack<SKTextBlobBuilder> spare = [];
    ushort[] ids = new ushort[64];
    SKPoint[] places = new SKPoint[64];

    /// <summary>The bounds of everything added since the last <see cref="Finish"/>.</summary>
    internal SKRect Bounds { get; private set; }

    /// <summary>Adds the glyphs of a run, starting at a point on the baseline.</summary>
    internal void Print(ShapedRun run, ReadOnlySpan<ShapedGlyph> letters, float size, float x, float baseline)
    {
        if (letters.IsEmpty)
            return;
        if (ids.Length < letters.Length)
        {
            ids = new ushort[letters.Length * 2];
            places = new SKPoint[ids.Length];
        }

        var face = run.Face!;
        var start = x;
        var area = new SKRect(x - Overhang * size, baseline - face.Ascent * size, x + Overhang * size, baseline + face.Descent * size);
        for (var i = 0; i < letters.Length; i++)
        {
            ids[i] = letters[i].Id;
            places[i] = new SKPoint(x + letters[i].X * size, baseline - letters[i].Y * size);
            x += letters[i].Advance * size;
        }

        Reach(area with { Right = area.Right + x - start });
        font.Typeface = face.Typeface;
        font.Size = size;
        font.SkewX = run.Slanted ? Slant : 0;
        SheetOf(run.Marks.Color).AddPositionedRun(ids.AsSpan(0, letters.Length), font, places.AsSpan(0, letters.Length));
    }

    /// <summary>Extends <see cref="Bounds"/> to include an area.</summary>
    internal void Reach(SKRect place) => Bounds = Bounds.IsEmpty ? place : SKRect.Union(Bounds, place);

    /// <summary>Returns the collected blobs and resets the batch.</summary>
    internal ColouredGlyphs[] Finish()
    {
        var all = new ColouredGlyphs[sheets.Count];
        for (var i = 0; i < all.Length; i++)
        {
            all[i] = new ColouredGlyphs(sheets[i].Color, sheets[i].Sheet.Build()!);
            spare.Push(sheets[i].Sheet);
        }

        sheets.Clear();
        Bounds = SKRect.Empty;
        return all;
    }

    SKTextBlobBuilder SheetOf(SKColor? color)
    {
        // Search only the last few, or a text with many colours would take quadratic time.
        for (var i = sheets.Count - 1; i >= 0 && i >= sheets.Count - 4; i--)
            if (sheets[i].Color == color)
                return sheets[i].Sheet;
        sheets.Add((color, spare.TryPop(out var empty) ? empty : new SKTextBlobBuilder()));
        return sheets[^1].Sheet;
    }
}

using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Collects the letters of a layout, one sheet for each colour, so that drawing takes one call a colour.</summary>
sealed class LetterPress
{
    const float Slant = -0.21f;

    /// <summary>How far a letter may reach beyond its own room, in em.</summary>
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

    /// <summary>All that was printed on since <see cref="Finish"/>.</summary>
    internal SKRect Bounds { get; private set; }

    /// <summary>Adds the letters of a run with their start at a point on the baseline.</summary>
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
        var room = new SKRect(x - Overhang * size, baseline - face.Ascent * size, x + Overhang * size, baseline + face.Descent * size);
        for (var i = 0; i < letters.Length; i++)
        {
            ids[i] = letters[i].Id;
            places[i] = new SKPoint(x + letters[i].X * size, baseline - letters[i].Y * size);
            x += letters[i].Advance * size;
        }

        Reach(room with { Right = room.Right + x - start });
        font.Typeface = face.Typeface;
        font.Size = size;
        font.SkewX = run.Slanted ? Slant : 0;
        SheetOf(run.Marks.Color).AddPositionedRun(ids.AsSpan(0, letters.Length), font, places.AsSpan(0, letters.Length));
    }

    /// <summary>Notes that a place is drawn on.</summary>
    internal void Reach(SKRect place) => Bounds = Bounds.IsEmpty ? place : SKRect.Union(Bounds, place);

    /// <summary>Hands over what was printed, and begins anew.</summary>
    internal InkedLetters[] Finish()
    {
        var all = new InkedLetters[sheets.Count];
        for (var i = 0; i < all.Length; i++)
        {
            all[i] = new InkedLetters(sheets[i].Color, sheets[i].Sheet.Build()!);
            spare.Push(sheets[i].Sheet);
        }

        sheets.Clear();
        Bounds = SKRect.Empty;
        return all;
    }

    SKTextBlobBuilder SheetOf(SKColor? color)
    {
        // Only the last few, or a text with a thousand colours would take a million looks.
        for (var i = sheets.Count - 1; i >= 0 && i >= sheets.Count - 4; i--)
            if (sheets[i].Color == color)
                return sheets[i].Sheet;
        sheets.Add((color, spare.TryPop(out var empty) ? empty : new SKTextBlobBuilder()));
        return sheets[^1].Sheet;
    }
}

/*
 * Merges each new area with the rectangles it overlaps; if a seventh then remains, Add joins it to
 * the one Nearest picks and adds the union again.
 */
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The dirty region of the screen: a few non-overlapping rectangles to redraw.</summary>
sealed class Damage
{
    const int MaxParts = 6;

    readonly List<SKRect> parts = [];

    internal List<SKRect> Parts => parts;

    internal bool IsEmpty => parts.Count == 0;

    internal void Clear() => parts.Clear();

    internal void Add(SKRect part)
    {
        if (part.IsEmpty)
            return;
        // Rounds outwards to whole pixels, so a span from 1.2 to 3.5 becomes 1 to 4.
        part = new SKRect(MathF.Floor(part.Left), MathF.Floor(part.Top), MathF.Ceiling(part.Right), MathF.Ceiling(part.Bottom));
        for (var i = 0; i < parts.Count; i++)
            if (parts[i].IntersectsWith(part))
            {
                part.Union(parts[i]);
                parts.RemoveAt(i);
                // The grown rectangle may now meet ones already passed, so the search restarts.
                i = -1;
            }

        parts.Add(part);
        if (parts.Count <= MaxParts)
            return;
        var nearest = Nearest();
        parts.RemoveAt(parts.Count - 1);
        part.Union(parts[nearest]);
        parts.RemoveAt(nearest);
        // The union may overlap others. Five remain here, so this call ends with at most six.
        Add(part);
    }

    /// <summary>Index of the rectangle that grows least when merged with the last one.</summary>
    int Nearest()
    {
        var last = parts[^1];
        var best = 0;
        var least = float.MaxValue;
        for (var i = 0; i < parts.Count - 1; i++)
        {
            var both = SKRect.Union(parts[i], last);
            // Two 10 by 10 squares with a gap of 10 between them give 300 - 100 = 200.
            var growth = both.Width * both.Height - parts[i].Width * parts[i].Height;
            if (growth >= least)
                continue;
            least = growth;
            best = i;
        }

        return best;
    }
}

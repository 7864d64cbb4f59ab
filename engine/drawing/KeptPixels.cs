using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// What pictures have once been drawn to. Shadows and gradients cost a hundred times what copying pixels does, so each
/// picture is drawn once for each size, and all who show an equal one share the pixels.
/// </summary>
static class KeptPixels
{
    internal sealed class Entry(Key key, SKImage image, SKPoint corner)
    {
        internal Key Key { get; } = key;
        internal SKImage Image { get; } = image;

        /// <summary>Where the picture's own corner lies among the pixels.</summary>
        internal SKPoint Corner { get; } = corner;
        internal long Bytes => 4L * Image.Width * Image.Height;
        internal int LastUse { get; set; }
    }

    internal readonly record struct Key(Picture Picture, SKSize Size, float Scale);

    const long MostBytes = 256 << 20;

    static readonly Dictionary<Key, Entry> entries = [];
    static long bytes;

    static KeptPixels() => Statics.OnReset(() =>
    {
        entries.Clear();
        bytes = 0;
    });

    internal static Entry Get(Picture picture, SKSize size, float scale)
    {
        var key = new Key(picture, size, scale);
        if (!entries.TryGetValue(key, out var entry))
        {
            entries[key] = entry = Draw(key);
            bytes += entry.Bytes;
            if (bytes > MostBytes)
                DropOldest();
        }

        entry.LastUse = Time.Frame;
        return entry;
    }

    static Entry Draw(Key key)
    {
        var bleed = key.Picture.Bleed;
        var left = MathF.Ceiling(bleed.Left * key.Scale);
        var top = MathF.Ceiling(bleed.Top * key.Scale);
        var width = left + MathF.Ceiling((key.Size.Width + bleed.Right) * key.Scale);
        var height = top + MathF.Ceiling((key.Size.Height + bleed.Bottom) * key.Scale);
        var bitmap = new SKBitmap(new SKImageInfo((int)Math.Max(1, width), (int)Math.Max(1, height)));
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Translate(left, top);
            canvas.Scale(key.Scale);
            key.Picture.Draw(canvas, key.Size);
        }

        // Where nothing shines through, pixels need not be mixed with those behind them.
        using var pixels = bitmap.PeekPixels();
        using var shown = pixels.ComputeIsOpaque() ? pixels.WithAlphaType(SKAlphaType.Opaque) : null;
        var image = SKImage.FromPixels(shown ?? pixels, (_, _) => bitmap.Dispose());
        return new Entry(key, image, new SKPoint(left, top));
    }

    // Who still shows dropped pixels holds them itself; they are freed after the last one lets go.
    static void DropOldest()
    {
        foreach (var entry in entries.Values.OrderBy(e => e.LastUse).ToArray())
        {
            if (bytes <= MostBytes * 3 / 4)
                return;
            entries.Remove(entry.Key);
            bytes -= entry.Bytes;
        }
    }
}

using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// A cache of rasterized pictures. Shadows and gradients cost a hundred times more than copying pixels, so each picture is rasterized once
/// per size and equal pictures share the result.
/// </summary>
static class PictureCache
{
    internal sealed class Entry(Key key, SKImage image, SKPoint corner)
    {
        internal Key Key { get; } = key;
        internal SKImage Image { get; } = image;

        /// <summary>Position of the picture's origin within the image, in pixels.</summary>
        internal SKPoint Corner { get; } = corner;
        internal long Bytes => 4L * Image.Width * Image.Height;
        internal int LastUse { get; set; }

        /// <summary>The entry was evicted and its image disposed; holders must fetch a new one.</summary>
        internal bool IsGone { get; set; }
    }

    internal readonly record struct Key(Picture Picture, SKSize Size, float Scale);

    /// <summary>The limit of Skia's own cache of decoded images, mipmaps and blurs. Their results are cached here, so it can be small.</summary>
    const long SkiaCacheBytes = 6 << 20;

    static readonly Dictionary<Key, Entry> entries = [];
    static readonly Dictionary<Key, Task<Entry>> prepared = [];
    static long bytes;
    static float scaleNow;

    static PictureCache()
    {
        PictureMemory.Keep();
        SKGraphics.SetResourceCacheTotalByteLimit(SkiaCacheBytes);
        Statics.OnReset(DropAll);
    }

    /// <summary>
    /// Room for the pixels of twenty pages, which holds the play screen with its effects and a few other screens. A wide or tall window
    /// adds room for the backgrounds that run to its edges; otherwise they would evict everything else.
    /// </summary>
    static long MaxBytes
    {
        get
        {
            const int Pages = 20, Backgrounds = 4;
            var page = Screen.Reference.X * Screen.Reference.Y;
            var area = Pages * page + Backgrounds * (Screen.Size.X * Screen.Size.Y - page);
            return (long)Math.Min(4 * area * scaleNow * scaleNow, 256 << 20);
        }
    }

    /// <summary>Pixels per canvas unit in the cached images.</summary>
    internal static float Scale => Math.Min(2, Screen.ScaleFactor);

    internal static Entry Get(Picture picture, SKSize size)
    {
        var key = KeyOf(picture, size);
        if (!entries.TryGetValue(key, out var entry))
        {
            entries[key] = entry = prepared.Remove(key, out var drawing) ? drawing.GetAwaiter().GetResult() : Draw(key);
            bytes += entry.Bytes;
            entry.LastUse = Time.Frame;
            if (bytes > MaxBytes)
                DropOldest();
        }

        entry.LastUse = Time.Frame;
        return entry;
    }

    /// <summary>Rasterizes a picture in the background, where <see cref="Get"/> takes it from.</summary>
    internal static void Prepare(Picture picture, SKSize size)
    {
        var key = KeyOf(picture, size);
        if (!entries.ContainsKey(key) && !prepared.ContainsKey(key))
            prepared[key] = Task.Run(() => Draw(key));
    }

    static Key KeyOf(Picture picture, SKSize size)
    {
        // The window's scale changed, so the cached images are no longer needed.
        if (Scale != scaleNow)
            DropAll();
        scaleNow = Scale;
        return new Key(picture, size, scaleNow);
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

        // Marking an opaque image as such lets Skia skip blending.
        using var pixels = bitmap.PeekPixels();
        using var shown = pixels.ComputeIsOpaque() ? pixels.WithAlphaType(SKAlphaType.Opaque) : null;
        var image = SKImage.FromPixels(shown ?? pixels, (_, _) => bitmap.Dispose());
        return new Entry(key, image, new SKPoint(left, top));
    }

    static void DropOldest()
    {
        foreach (var entry in entries.Values.OrderBy(e => e.LastUse).ToArray())
        {
            if (bytes <= MaxBytes * 7 / 8 || entry.LastUse == Time.Frame)
                break;
            Drop(entry);
        }

        PictureMemory.ReleaseUnused();
    }

    static void DropAll()
    {
        prepared.Clear();
        foreach (var entry in entries.Values.ToArray())
            Drop(entry);
    }

    // Disposes immediately: the garbage collector doesn't see the native memory and would let it pile up.
    static void Drop(Entry entry)
    {
        entries.Remove(entry.Key);
        bytes -= entry.Bytes;
        entry.IsGone = true;
        entry.Image.Dispose();
    }
}

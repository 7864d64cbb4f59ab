using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// A picture drawn by code at any size. It is a record because the engine caches the rasterized result by the picture's value and its size
/// in pixels.
/// </summary>
public abstract record Picture
{
    /// <summary>How far shadows and glows extend beyond the rectangle, in canvas units.</summary>
    public virtual Margins Bleed => default;

    /// <summary>The natural size; empty if it has none.</summary>
    public virtual SKSize OwnSize => default;

    /// <summary>Whether to cache the rasterized pixels. True when drawing costs more than copying them.</summary>
    public virtual bool Keep => true;

    /// <summary>Draws into the rectangle from 0,0 to <paramref name="size"/>, y down, in canvas units.</summary>
    public abstract void Draw(SKCanvas canvas, SKSize size);

    /// <summary>Rasterizes it in the background, for a page that will show it soon in this size. Call it on the main thread.</summary>
    public void Prepare(SKSize size) => PictureCache.Prepare(this, size);

    /// <summary>Draws with a paint that tints or fades the picture.</summary>
    internal virtual void Draw(SKCanvas canvas, SKSize size, SKPaint ink)
    {
        var bleed = Bleed;
        // Without bounds the layer would be as large as the screen and cost more than the drawing itself.
        canvas.SaveLayer(new SKRect(-bleed.Left, -bleed.Top, size.Width + bleed.Right, size.Height + bleed.Bottom), ink);
        Draw(canvas, size);
        canvas.Restore();
    }
}

using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// A picture that code draws at any size. It is a record, so that two equal ones are one:
/// the engine keeps what it has drawn under the picture itself and its size in pixels.
/// </summary>
public abstract record Picture
{
    /// <summary>Room that shadows and glows take beyond the rectangle, in canvas units.</summary>
    public virtual Margins Bleed => default;

    /// <summary>The size it has when nobody asks for another one; empty when it has none.</summary>
    public virtual SKSize OwnSize => default;

    /// <summary>Whether drawing it costs more than copying pixels: then its pixels are kept.</summary>
    public virtual bool Keep => true;

    /// <summary>Draws into the rectangle from 0,0 to <paramref name="size"/>, y down, in canvas units.</summary>
    public abstract void Draw(SKCanvas canvas, SKSize size);

    /// <summary>The same in an ink that changes its colours or lets it fade.</summary>
    internal virtual void Draw(SKCanvas canvas, SKSize size, SKPaint ink)
    {
        var bleed = Bleed;
        // Without its bounds the layer would be as large as the page, and dearer than all the rest of it.
        canvas.SaveLayer(new SKRect(-bleed.Left, -bleed.Top, size.Width + bleed.Right, size.Height + bleed.Bottom), ink);
        Draw(canvas, size);
        canvas.Restore();
    }
}

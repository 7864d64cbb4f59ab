/*
 * Wraps another picture and passes its size and bleed through, so toning it does not change its
 * layout. The wrapped picture draws itself normally while a tone is active on the canvas.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Draws another picture desaturated and darkened, for locked, collected or lost items.</summary>
public sealed record Toned(Picture Picture, float Saturation, float Brightness) : Picture
{
    public static Toned Locked(Picture picture) => new(picture, .75f, .62f);

    public static Toned Collected(Picture picture) => new(picture, .3f, .72f);

    public override Margins Bleed => Picture.Bleed;
    public override SKSize OwnSize => Picture.OwnSize;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        // Includes the bleed, so shadows outside the rectangle are toned too.
        var area = new SKRect(-Bleed.Left, -Bleed.Top, size.Width + Bleed.Right, size.Height + Bleed.Bottom);
        using (canvas.Tone(area, Saturation, Brightness))
            Picture.Draw(canvas, size);
    }
}

/*
 * Draws a sprite into its rectangle. Paint first fits the size to the picture's proportions, then
 * clips to the filled part, and then takes one of several routes: nine-patch for bordered pixel
 * pictures, a cached bitmap for pictures marked Keep, or drawing the picture directly. IsPlain and
 * Ink decide for these routes whether a paint with tint, filter and alpha is needed. The cached
 * bitmap and its filtered copy survive between frames and are replaced when what they were made
 * from changes.
 */
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// The side from which the visible part grows. Round starts at the top centre and turns clockwise.
/// With None, Amount has no effect.
/// </summary>
public enum ImageFill { None, FromLeft, FromRight, FromBottom, FromTop, Round }

/// <summary>Shows a sprite. Without one it draws nothing but still receives hits.</summary>
public class Image : Graphic
{
    static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    /// <summary>
    /// The entry drawn last. It can be gone by the next draw, so IsGone is checked before it is
    /// used again.
    /// </summary>
    PictureCache.Entry? kept;
    (SKImage Source, SKColorFilter? Filter, SKImage Result)? filtered;
    Tint? tint;

    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value || (field is { Name: "" } && value is { Name: "" } && field.Picture == value.Picture))
                return;
            field = value;
            // PaintKept compares only size and scale, so it would go on drawing the old sprite's
            // picture.
            kept = null;
            Repaint();
        }
    }

    /// <summary>Fits the picture inside the rectangle, keeping its aspect ratio, instead of stretching it.</summary>
    public bool KeepAspect { get; set => Set(ref field, value); }

    /// <summary>Shows only the fraction <see cref="Amount"/> of the picture; the rectangle keeps its size.</summary>
    public ImageFill Fill { get; set => Set(ref field, value); }

    public float Amount { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>
    /// Paint relies on this having been checked: it uses Sprite without a null test.
    /// </summary>
    protected internal override bool HasLook => Sprite is not null && Color.Alpha > 0;

    /// <summary>
    /// Ink puts the filter into the paint, so PaintFiltered needs no extra layer.
    /// </summary>
    protected override bool UsesFilter => true;

    protected internal override Margins Bleed => Sprite?.Picture.Bleed ?? default;

    /// <summary>Whether it is known to fill its rectangle with opaque pixels.</summary>
    internal bool IsOpaque(SKSize size) =>
        kept is { IsGone: false, Image.AlphaType: SKAlphaType.Opaque } && kept.Key.Size == size
        && Color.Alpha == 255 && Fill == ImageFill.None && !KeepAspect && !HasEffects;

    protected internal override void Paint(SKCanvas canvas, SKSize size, float alpha)
    {
        var picture = Sprite!.Picture;
        // A picture without a size of its own is stretched, which also avoids dividing by zero. A
        // 50x50 picture in a 200x100 rectangle gets scale 2, becomes 100x100 and moves 50 to the
        // right.
        if (KeepAspect && picture.OwnSize is { IsEmpty: false } own)
        {
            var scale = Math.Min(size.Width / own.Width, size.Height / own.Height);
            var fitted = new SKSize(own.Width * scale, own.Height * scale);
            canvas.Translate((size.Width - fitted.Width) / 2, (size.Height - fitted.Height) / 2);
            size = fitted;
        }

        if (Fill != ImageFill.None)
        {
            // Returns before Save, so there is nothing to restore.
            if (Amount <= 0)
                return;
            canvas.Save();
            Cut(canvas, size);
        }

        // A border on any other kind of picture is ignored, and the picture takes one of the
        // routes below.
        if (Sprite.Border != default && picture is Pixels pixels)
            PaintNine(canvas, pixels, size, alpha);
        else if (picture.Keep)
            PaintKept(canvas, picture, size, alpha);
        else if (IsPlain(alpha))
            picture.Draw(canvas, size);
        else
            picture.Draw(canvas, size, Ink(alpha));

        if (Fill != ImageFill.None)
            canvas.Restore();
    }

    void PaintKept(SKCanvas canvas, Picture picture, SKSize size, float alpha)
    {
        var matrix = canvas.TotalMatrix;
        // True if the canvas only moves and scales: no rotation, skew, mirroring or perspective.
        var upright = matrix.SkewX == 0 && matrix.SkewY == 0 && matrix.ScaleX > 0 && matrix.ScaleY > 0
            && matrix.Persp0 == 0 && matrix.Persp1 == 0;
        var scale = PictureCache.Scale;
        if (kept is null or { IsGone: true } || kept.Key.Size != size || kept.Key.Scale != scale)
            kept = PictureCache.Get(picture, size);
        kept.LastUse = Time.Frame;
        // Only at the cached scale does one bitmap pixel match one screen pixel. The matrix is
        // then reduced to a whole-pixel shift: 10.4 becomes 10.
        if (upright && Math.Abs(matrix.ScaleX - scale) < 1e-4f && Math.Abs(matrix.ScaleY - scale) < 1e-4f)
        {
            // A pixel-aligned copy is sharp and the cheapest way to draw.
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(matrix.TransX), MathF.Round(matrix.TransY)));
            // The filtered copy contains neither tint nor alpha, so it serves only when both are
            // neutral.
            if (Filter is not null && alpha == 1 && Color == SKColors.White)
                canvas.DrawImage(Filtered(kept.Image), -kept.Corner.X, -kept.Corner.Y, exact);
            else
                canvas.DrawImage(kept.Image, -kept.Corner.X, -kept.Corner.Y, exact, IsPlain(alpha) ? null : Ink(alpha));
        }
        else
        {
            // The bitmap has scale pixels per canvas unit: at scale 2, 200 pixels must cover 100
            // units.
            canvas.Scale(1 / scale);
            canvas.DrawImage(kept.Image, -kept.Corner.X, -kept.Corner.Y, smooth, IsPlain(alpha) ? null : Ink(alpha));
        }
    }

    /// <summary>A colour filter costs many times as much as a copy, so its result is cached.</summary>
    SKImage Filtered(SKImage source)
    {
        // Holds one result, valid for exactly this source and filter object.
        if (filtered is { } cached && cached.Source == source && cached.Filter == Filter)
            return cached.Result;
        filtered?.Result.Dispose();
        using var surface = SKSurface.Create(new SKImageInfo(source.Width, source.Height));
        // The only caller has checked that the colour is white, so Ink(1) adds just the filter.
        surface.Canvas.DrawImage(source, 0, 0, exact, Ink(1));
        filtered = (source, Filter, surface.Snapshot());
        return filtered.Value.Result;
    }

    void PaintNine(SKCanvas canvas, Pixels pixels, SKSize size, float alpha)
    {
        var border = Sprite!.Border;
        var image = pixels.Image;
        // The stretchable centre, in image pixels; fractions of a border are cut off. A 30x30
        // image with borders of 10 gives 10,10 to 20,20: corners keep their size and edges stretch
        // in one direction.
        var middle = new SKRectI((int)border.Left, (int)border.Top, image.Width - (int)border.Right, image.Height - (int)border.Bottom);
        canvas.DrawImageNinePatch(image, middle, new SKRect(0, 0, size.Width, size.Height), SKFilterMode.Linear, Ink(alpha));
    }

    /// <summary>
    /// Narrows the canvas's clip, so the caller must save before and restore after. With a width of
    /// 200 and Amount 0.25, FromLeft keeps 0 to 50 and FromRight 150 to 200.
    /// </summary>
    void Cut(SKCanvas canvas, SKSize size)
    {
        var part = new SKRect(0, 0, size.Width, size.Height);
        switch (Fill)
        {
            case ImageFill.FromLeft:
                part.Right *= Amount;
                break;
            case ImageFill.FromRight:
                part.Left = size.Width * (1 - Amount);
                break;
            case ImageFill.FromTop:
                part.Bottom *= Amount;
                break;
            case ImageFill.FromBottom:
                part.Top = size.Height * (1 - Amount);
                break;
            // At 1 this case doesn't match, and the whole rectangle is clipped below instead.
            case ImageFill.Round when Amount < 1:
                // A radius that surely lies beyond the corners, so the arc never shows: 70 for
                // 30x40, whose corners are 25 from the centre.
                var reach = size.Width + size.Height;
                using (var builder = new SKPathBuilder())
                {
                    builder.MoveTo(size.Width / 2, size.Height / 2);
                    // Angle -90 points up, and with y down a positive sweep runs clockwise: Amount
                    // 0.25 leaves the upper right quarter. False joins the arc to the centre by a
                    // line.
                    builder.ArcTo(SKRect.Create(size.Width / 2 - reach, size.Height / 2 - reach, 2 * reach, 2 * reach), -90, 360 * Amount, false);
                    builder.Close();
                    using var wedge = builder.Detach();
                    canvas.ClipPath(wedge, antialias: true);
                }

                return;
        }

        canvas.ClipRect(part, antialias: true);
    }

    /// <summary>
    /// If true, the picture can be drawn without a paint.
    /// </summary>
    bool IsPlain(float alpha) => alpha >= 1 && Color == SKColors.White && Filter is null;

    /// <summary>
    /// The Tint is created at the first draw that needs it and then reused; callers don't dispose
    /// the paint.
    /// </summary>
    SKPaint Ink(float alpha) => (tint ??= new Tint()).Paint(Color, Filter, alpha);
}

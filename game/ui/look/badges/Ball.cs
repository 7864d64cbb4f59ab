/*
 * Draws the ball art turned about its centre, with a shadow that falls straight down at any angle.
 * Draw sets the rotation, and DrawShadow undoes it just for the offset before the ball is painted
 * on top.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The ball. Its rectangle fits the unrotated ball; a rotated ball extends beyond it.</summary>
public sealed record Ball(float Turned = 0) : Picture
{
    static readonly Ramp leather = new(Palette.Rgb(0xD9651B), Palette.Rgb(0xBC480B), .4f, Palette.Rgb(0x9A3805));

    /// <summary>Without a shadow the ball appears to be in the air.</summary>
    public bool Shadow { get; init; } = true;

    public override Margins Bleed => new(40, 60, 40, 70);
    public override SKSize OwnSize => new(116, 73);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var art = Icons.Art("art-ball");
        canvas.Save();
        canvas.RotateDegrees(Turned, size.Width / 2, size.Height / 2);
        if (Shadow)
            DrawShadow(canvas, art["leather"], art.Box, size);
        art.Draw(canvas, SKRect.Create(size), ("leather", leather));
        canvas.Restore();
    }

    void DrawShadow(SKCanvas canvas, SKPath leather, SKRect box, SKSize size)
    {
        using var placed = new SKPath(leather);
        // Moves the art's box to the origin, then scales it to the picture's size. The path is a
        // copy because Transform changes it in place.
        placed.Transform(SKMatrix.CreateTranslation(-box.Left, -box.Top)
            .PostConcat(SKMatrix.CreateScale(size.Width / box.Width, size.Height / box.Height)));
        // Grows with the ball up to a width of 200, then stays at 14.
        var height = Math.Min(14, size.Width * .07f);
        canvas.Save();
        // Cancel the turn, move down, turn again: the offset stays vertical while the shape keeps
        // its angle. The drop below therefore has no offset of its own.
        canvas.RotateDegrees(-Turned, size.Width / 2, size.Height / 2);
        canvas.Translate(0, height);
        canvas.RotateDegrees(Turned, size.Width / 2, size.Height / 2);
        canvas.Drop(placed, new(0, height * .6f, .34f));
        canvas.Restore();
    }
}

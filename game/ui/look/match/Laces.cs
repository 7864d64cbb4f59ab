/*
 * Draws one horizontal cord crossed by five stitches, all with one pen whose width follows the
 * height.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The laces of the attack button.</summary>
public sealed record Laces : Picture
{
    public override SKSize OwnSize => new(178, 40);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var pen = Recipes.Pen(Palette.Chalk, size.Height * .2f);
        // Half the stroke, 4 at the own height of 40, keeps the line ends within the rectangle.
        var inset = pen.StrokeWidth / 2;
        canvas.DrawLine(inset, size.Height / 2, size.Width - inset, size.Height / 2, pen);
        for (var i = 0; i < 5; i++)
        {
            var x = size.Width * (.08f + .21f * i);
            canvas.DrawLine(x, inset, x, size.Height - inset, pen);
        }
    }
}

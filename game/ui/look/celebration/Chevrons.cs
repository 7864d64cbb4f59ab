/*
 * Strokes two open chevrons that point right, the second fainter, and mirrors the canvas about its
 * vertical centre line when they must point left.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Two chevrons that point in a team's direction of attack.</summary>
public sealed record Chevrons(SKColor Colour, bool Left = false) : Picture
{
    public override SKSize OwnSize => new(150, 120);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        if (Left)
            canvas.Scale(-1, 1, size.Width / 2, 0);
        for (var i = 0; i < 2; i++)
        {
            using var chevron = new SKPathBuilder();
            // Horizontal positions are fixed and only the height follows the size: tips lie at x =
            // 54 and 138.
            var x = 14 + i * 84;
            chevron.MoveTo(x, 14);
            chevron.LineTo(x + 40, size.Height / 2);
            chevron.LineTo(x, size.Height - 14);
            using var line = chevron.Detach();
            canvas.Stroke(line, 24, Colour.Fade(i == 0 ? .9f : .45f));
        }
        canvas.Restore();
    }
}

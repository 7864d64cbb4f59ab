/*
 * Draws the bar's shadow first, then its fill and a faint light edge line.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The footer's background.</summary>
public sealed record FooterGround : Picture
{
    public override Margins Bleed => new(0, 44, 0, 0);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var bar = Recipes.Shape(SKRect.Create(size), 0);
        // The shadow's strip is the 44 units that Bleed reserves above the bar.
        canvas.DropBeside(bar, new(-8, 11, .4f), new(0, -Bleed.Top, size.Width, 0));
        canvas.Fill(bar, Palette.Footer);
        canvas.EdgeLine(bar, 3, SKColors.White.Fade(.16f));
    }
}

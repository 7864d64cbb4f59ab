/*
 * Draws the header bar over its full rectangle, and puts the shadow and the light line below that,
 * within the 44 units of Bleed.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The header's background, with a light line and a shadow below it.</summary>
public sealed record HeaderGround : Picture
{
    public override Margins Bleed => new(0, 0, 0, 44);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var at = SKRect.Create(size);
        using var bar = Recipes.Shape(at, 0);
        canvas.DropBeside(bar, new(8, 11, .4f), new(0, size.Height, size.Width, size.Height + Bleed.Bottom));
        // Covers the first 4 units of the shadow's strip, so it is drawn after the shadow.
        using var line = Recipes.Shape(new(0, size.Height, size.Width, size.Height + 4), 0);
        canvas.Fill(line, SKColors.White.Fade(.08f));
        canvas.Fill(bar, new Ramp(Palette.Header.Top, Palette.Header.Top, .84f, Palette.Rgb(0x05202A)), at);
    }
}

/*
 * Draws the field behind the step display, with turf covering Share of the width from the left and
 * chalk marks dividing it into Parts. The turf, stripes and marks are clipped to the rounded
 * shape, while the lip and border are drawn outside that clip.
 */
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Teams;

/// <summary>A narrow field in equal parts, with turf up to a share of its length.</summary>
public sealed record DriveField(float Share, int Parts) : Picture
{
    const int TicksPerPart = 5;
    const float Lip = 9;

    static readonly Ramp turf = new(Palette.Rgb(0x43B25C), Palette.Rgb(0x2A8C46));

    /// <summary>
    /// Reserves the room that the lip needs beyond the given size.
    /// </summary>
    public override Margins Bleed => new(0, 0, 0, Lip);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shape = Recipes.Shape(SKRect.Create(size), 22);
        canvas.Lip(shape, Lip, Palette.Night);
        canvas.Fill(shape, Palette.Rgb(0x0B2F3A));
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        Box(0, 0, size.Width * Share, size.Height, turf);
        var step = size.Width / (Parts * TicksPerPart);
        // With three parts there are 15 steps, so i runs from 1 to 14. Marks 5 and 10 reach half
        // the height from both edges and meet as a full line between parts; the others stay 16
        // long.
        for (var i = 1; i < Parts * TicksPerPart; i++)
        {
            var length = i % TicksPerPart == 0 ? size.Height / 2 : 16;
            if (i % 2 == 1)
                Box(i * step, 0, step, size.Height, SKColors.White.Fade(0.06f));
            Box(i * step - 1.5f, 0, 3, length, Palette.Chalk.Fade(0.6f));
            Box(i * step - 1.5f, size.Height - length, 3, length, Palette.Chalk.Fade(0.6f));
        }

        // The clip has to end here, or it would cut into the border.
        canvas.Restore();
        canvas.Border(shape, 4, Palette.Chalk);

        void Box(float x, float y, float width, float height, Ramp fill)
        {
            using var box = Recipes.Shape(SKRect.Create(x, y, width, height), 0);
            canvas.Fill(box, fill);
        }
    }
}

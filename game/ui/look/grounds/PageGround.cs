/*
 * Layers the gradient, the corner lights and the ticks, all clipped to the page because lights and
 * ticks reach past its edges.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The page background: a dark gradient, lights in the two top corners, and yard ticks along both sides.</summary>
public sealed record PageGround(Ramp Face) : Picture
{
    const float tickGap = 42;

    public PageGround() : this(Palette.Page)
    {
    }

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var page = Recipes.Shape(SKRect.Create(size), 0);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(size));
        canvas.Fill(page, Face);
        var light = Palette.Rgb(0xBFF0EE);
        foreach (var x in (ReadOnlySpan<float>)[0, size.Width])
            canvas.Light(new(x, 0), 600, light.Fade(.3f), light.Fade(0));
        DrawTicks(canvas, size);
        canvas.Restore();
    }

    static void DrawTicks(SKCanvas canvas, SKSize size)
    {
        using var paint = Recipes.Paint(Palette.Chalk.Fade(.12f));
        for (var i = 0; i * tickGap < size.Height; i++)
        {
            // Every fifth tick is long, starting with the one at the top, which makes one per 210
            // units.
            var width = i % 5 == 0 ? 26 : 13;
            // The 4 extra units lie outside the page, where Draw's clip cuts them off, so only the
            // inner end looks rounded.
            canvas.DrawRoundRect(-4, i * tickGap, width + 4, 4, 2, 2, paint);
            canvas.DrawRoundRect(size.Width - width, i * tickGap, width + 4, 4, 2, 2, paint);
        }
    }
}

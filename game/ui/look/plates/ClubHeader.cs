using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The header background for a club or player, with two diagonal chalk bands.</summary>
public sealed record ClubHeader(Ramp Face) : Picture
{
    /// <summary>In a popup, set this to match the panel's top corners.</summary>
    public Corners Corners { get; init; }

    public override Margins Bleed => Corners == default ? new(0, 0, 0, 44) : default;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shape = Recipes.Shape(SKRect.Create(size), Corners);
        if (Corners == default)
            canvas.DropBeside(shape, new(8, 11, .4f), new(0, size.Height, size.Width, size.Height + Bleed.Bottom));
        canvas.Fill(shape, Face);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        Band(canvas, size, .515f, .705f);
        Band(canvas, size, .705f, 1.4f);
        canvas.Restore();
        if (Corners != default)
            canvas.EdgeLine(shape, 4, SKColors.White.Fade(.3f));
    }

    /// <summary>Draws a band from the top edge towards the bottom right, at the same angle for any header height.</summary>
    static void Band(SKCanvas canvas, SKSize size, float from, float to)
    {
        var run = size.Height * 1.08f;
        using var band = Recipes.Polygon(new(size.Width * from, 0), new(size.Width * to, 0),
            new(size.Width * to + run, size.Height), new(size.Width * from + run, size.Height));
        canvas.Fill(band, Palette.Chalk.Fade(to > 1 ? .19f : .1f));
    }
}

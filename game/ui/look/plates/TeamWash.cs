/*
 * Fills a rounded shape with a diagonal gradient derived from one team colour, then lays two
 * translucent white bands over it.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The background behind a crest, in the team's primary colour, with two slanted light bands.</summary>
public sealed record TeamWash(SKColor Colour) : Picture
{
    public Corners Corners { get; init; }

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shape = Recipes.Shape(SKRect.Create(size), Corners);
        using var slope = SKShader.CreateLinearGradient(default, new(size.Width, size.Height),
            [Palette.Mix(Colour, SKColors.White, .16f), Palette.Mix(Colour, SKColors.Black, .34f)], SKShaderTileMode.Clamp);
        canvas.Fill(shape, slope);
        canvas.Save();
        // The bands are plain polygons reaching the top and bottom edges, so only this clip keeps
        // them inside rounded corners.
        canvas.ClipPath(shape, antialias: true);
        Band(canvas, size, .34f, .72f, .04f, .42f, .1f);
        Band(canvas, size, .86f, 1, .56f, .7f, .08f);
        canvas.Restore();
    }

    /// <summary>
    /// Positions are fractions of the width. Both calls shift by .3 towards the left, which keeps
    /// the bands parallel: at width 200 the first spans 68 to 144 at the top and 8 to 84 at the
    /// bottom.
    /// </summary>
    static void Band(SKCanvas canvas, SKSize size, float top, float topEnd, float bottom, float bottomEnd, float opacity)
    {
        using var band = Recipes.Polygon(new(size.Width * top, 0), new(size.Width * topEnd, 0),
            new(size.Width * bottomEnd, size.Height), new(size.Width * bottom, size.Height));
        canvas.Fill(band, SKColors.White.Fade(opacity));
    }
}

/*
 * Scatters translucent dots over a rectangle, taking colour, opacity, place and radius for each
 * from one generator started with the seed.
 */
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Draws spectators as dots. The same seed gives the same crowd.</summary>
static class Crowd
{
    /// <summary>
    /// Repeated entries raise a colour's odds: chalk is picked 3 times in 11.
    /// </summary>
    static readonly SKColor[] shirts =
    [
        Palette.Chalk, Palette.Chalk, Palette.Chalk, Palette.Rgb(0xBFE0E4), Palette.Rgb(0x6FB6C8), Palette.Blue.Light, Palette.Blue.Light,
        Palette.Rgb(0x2F8FB8), Palette.Yellow.Neutral, Palette.Orange.Light, Palette.Red.Light
    ];

    public static void Draw(SKCanvas canvas, SKRect over, int seed, float perSquare, float smallest = 2, float largest = 4)
    {
        var random = new Random(seed);
        using var paint = Recipes.Paint(SKColors.Black);
        // An area of 1000 x 200 at 27 per square gives 540 dots.
        for (var left = (int)(over.Width * over.Height / 10000 * perSquare); left > 0; left--)
        {
            var shirt = shirts[random.Next(shirts.Length)];
            paint.Color = shirt.Fade(.16f + .4f * random.NextSingle());
            // Only centres stay inside the rectangle; dots can overlap its edge, so Stadium clips
            // them.
            var place = new SKPoint(over.Left + random.NextSingle() * over.Width, over.Top + random.NextSingle() * over.Height);
            canvas.DrawCircle(place, smallest + (largest - smallest) * random.NextSingle(), paint);
        }
    }
}

/*
 * Computes a frame of falling confetti purely from Seconds, with no state kept between frames.
 * Each Draw replays the random sequence of Seed, so a piece gets the same start, size and tilt
 * again, and Seconds then moves, sways and turns it.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Confetti in three colours plus chalk. It falls through the rectangle and wraps around to the top.</summary>
public sealed record Paper(SKColor First, SKColor Second, SKColor Third, float Seconds = 0) : Picture
{
    const float fall = 260, swing = 20;

    public int Count { get; init; } = 70;
    public int Seed { get; init; } = 1;

    public override bool Keep => false;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var random = new Random(Seed);
        ReadOnlySpan<SKColor> colours = [First, Second, Third, Palette.Chalk];
        using var paint = Recipes.Paint(SKColors.White);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(size));
        for (var i = 0; i < Count; i++)
        {
            // The number and order of random calls must not depend on Seconds, or pieces would
            // jump between frames.
            var (x, y, phase) = (random.NextSingle() * size.Width, random.NextSingle() * size.Height, random.NextSingle() * MathF.Tau);
            var (length, width) = (14 + random.NextSingle() * 16, 7 + random.NextSingle() * 7);
            var (turn, skew) = (random.NextSingle() * MathF.Tau, MathF.Tan((random.NextSingle() - .5f) * .87f));
            canvas.Save();
            // Wrapping happens 20 units outside the clip, out of sight. At height 1000, a piece
            // with y = 900 is at 1160 % 1040 - 20 = 100 after one second.
            canvas.Translate(x + MathF.Sin(phase + Seconds * 3) * swing, (y + Seconds * fall) % (size.Height + 40) - 20);
            canvas.RotateRadians(turn + Seconds);
            canvas.Skew(skew, 0);
            paint.Color = colours[i % colours.Length];
            canvas.DrawRoundRect(-length / 2, -width / 2, length, width, 2, 2, paint);
            paint.Color = SKColors.White.Fade(.3f);
            canvas.DrawRoundRect(-length / 2, -width / 2, length, width * .45f, 2, 2, paint);
            canvas.Restore();
        }
        canvas.Restore();
    }
}

/*
 * Paints the ground behind both goal lines, from the end zone out to the crowd, as part of the
 * field's drawing. DrawEnds works out how far the view reaches past each goal, and DrawEnd skips
 * an end that is out of sight. Positions pass through the field's own projection, so the ends
 * scroll and narrow with the turf.
 */
using SkiaSharp;

namespace Gridora.Ui.Look;

// What lies beyond a goal line. A clear lead moves it to the middle of the view. Distances are in yards from the goal line.
public sealed partial record PlayField
{
    const float endLine = 10, wall = 19, firstRow = 22.5f, rowStep = 3;
    const int seatsPerRow = 13;

    static readonly SKColor apron = Palette.Rgb(0x1A6B40);
    static readonly SKColor terrace = Palette.Rgb(0x092F3B);

    void DrawEnds(SKCanvas canvas, float yardsInView, float height)
    {
        // With Yard at 20 and 30 yards in view, this end reaches 10 yards past its goal, while the
        // other gets -50 and is skipped.
        DrawEnd(canvas, goal: 0, direction: -1, OwnAtRight ? Palette.Red : Palette.Blue, yardsInView - Yard, height);
        DrawEnd(canvas, goal: 100, direction: 1, OwnAtRight ? Palette.Blue : Palette.Red, Yard + yardsInView - 100, height);
    }

    /// <param name="reach">How far beyond the goal line the view reaches.</param>
    void DrawEnd(SKCanvas canvas, float goal, int direction, Hue side, float reach, float height)
    {
        if (reach <= 0)
            return;
        // Mirrors distances for the two ends: 10 becomes yard -10 behind goal 0 and yard 110
        // behind goal 100.
        float At(float distance) => goal + direction * distance;

        FillYards(canvas, goal, At(endLine), height, side.Dark);
        for (var stripe = 1; stripe < endLine; stripe += 2)
            FillYards(canvas, At(stripe), At(stripe + 1), height, SKColors.White.Fade(.06f));
        FillYards(canvas, At(endLine), At(wall), height, apron);
        DrawLine(canvas, goal, 9, height, Palette.Chalk);
        DrawLine(canvas, At(endLine), 9, height, Palette.Chalk);
        DrawGoalPost(canvas, At(endLine + 2.5f), At(endLine), height);
        FillYards(canvas, At(wall), At(wall + 1.2f), height, Palette.Rgb(0xEAF1EF));

        List<SKPoint>[] fans = [[], [], []];
        // The extra rowStep keeps a row whose centre is just out of view. A reach of 30 gives rows
        // at 22.5, 25.5, 28.5 and 31.5.
        for (var row = 0; firstRow + row * rowStep is var distance && distance < reach + rowStep; row++)
        {
            if (row % 2 == 0)
                FillYards(canvas, At(distance - rowStep / 2), At(distance + rowStep / 2), height, terrace);
            for (var seat = 0; seat < seatsPerRow; seat++)
            {
                // Irregular, but the same in every frame. Some seats stay empty.
                var scatter = (uint)(row * seatsPerRow + seat + 1) * 2654435761 >> 12;
                // The shift is at most .6 of a seat, so neighbours keep their order and the last
                // depth is 12.6 / 13, still on the field.
                var depth = (seat + scatter % 7 / 10f) / seatsPerRow;
                // Remainders 0 to 2 choose a colour by index, and 3 and 4 leave the seat empty.
                if (scatter % 5 is var group && group < fans.Length)
                    fans[group].Add(new(X(At(distance), depth), depth * height));
            }
        }

        SKColor[] colours = [side.Light, side.Neutral, Palette.Chalk];
        foreach (var (points, colour) in fans.Zip(colours))
        {
            using var paint = Recipes.Pen(colour.Fade(.55f), 11);
            canvas.DrawPoints(SKPointMode.Points, [.. points], paint);
        }
    }

    /// <summary>Seen from the side: the crossbar runs along the end line.</summary>
    void DrawGoalPost(SKCanvas canvas, float footYard, float barYard, float height)
    {
        const float far = .46f, middle = .6f, near = .74f, bar = 58, top = 140;
        // Heights shrink with distance like widths do, so the far upright comes out shorter than
        // the near one.
        SKPoint Point(float yard, float depth, float up) => new(X(yard, depth), depth * height - up * Width(depth));
        SKPoint[] lines =
        [
            Point(footYard, middle, 0), Point(footYard, middle, bar - 14),
            Point(footYard, middle, bar - 14), Point(barYard, middle, bar),
            Point(barYard, far, bar), Point(barYard, near, bar),
            Point(barYard, far, bar), Point(barYard, far, top),
            Point(barYard, near, bar), Point(barYard, near, top),
        ];
        using var outline = Recipes.Pen(Palette.Night.Fade(.7f), 12);
        using var paint = Recipes.Pen(Palette.Yellow.Neutral, 7);
        canvas.DrawPoints(SKPointMode.Lines, lines, outline);
        canvas.DrawPoints(SKPointMode.Lines, lines, paint);
    }
}

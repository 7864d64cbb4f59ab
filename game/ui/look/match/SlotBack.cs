/*
 * Fills the window that SlotCard has clipped with a board, then layers light, edge ticks, play
 * diagram and ball over it in fixed 320 by 384 coordinates.
 */
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The back of a slot card: a chalk play diagram with the ball on it.</summary>
public sealed record SlotBack : SlotCard
{
    static readonly Ramp board = new(Palette.Rgb(0x2B8DA5), Palette.Rgb(0x0E4657));

    protected override void DrawWindow(SKCanvas canvas, SKPath window, SKSize size)
    {
        canvas.Fill(window, board);
        canvas.Save();
        // Comes after the board's fill, because the window path is already in the card's real
        // size.
        canvas.Scale(size.Width / 320, size.Height / 384);
        canvas.Light(new(160, 150), 230, Palette.Chalk.Fade(.27f), Palette.Chalk.Fade(0));
        DrawTicks(canvas);
        DrawPlay(canvas);
        // Subtracting half of the ball's 184 by 116 puts its centre at (171, 190).
        canvas.Translate(171 - 92, 190 - 58);
        new Ball(-38).Draw(canvas, new(184, 116));
        canvas.Restore();
    }

    static void DrawTicks(SKCanvas canvas)
    {
        using var chalk = Recipes.Paint(Palette.Chalk.Fade(.34f));
        for (var i = 0; i <= 10; i++)
        {
            var width = i % 5 == 0 ? 34 : 18;
            canvas.DrawRoundRect(28, 26 + i * 34, width, 6, 3, 3, chalk);
            // Mirrors the left tick: a long one starts at 258 and ends 28 short of the edge.
            canvas.DrawRoundRect(320 - 28 - width, 26 + i * 34, width, 6, 3, 3, chalk);
        }
    }

    static void DrawPlay(SKCanvas canvas)
    {
        // Each string starts with an absolute M, so the joined pieces stay independent.
        using var play = SKPath.ParseSvgPathData(
            "M64 82a12 12 0 1 0 24 0a12 12 0 1 0 -24 0M146 62a12 12 0 1 0 24 0a12 12 0 1 0 -24 0M234 86a12 12 0 1 0 24 0a12 12 0 1 0 -24 0" +
            "M63 291l21 21m0 -21l-21 21M149 315l21 21m0 -21l-21 21M235 291l21 21m0 -21l-21 21" +
            "M76 276C70 220 84 186 115 161M94 160L115 161L114 184M244 276C254 210 248 160 214 123M239 131L214 123L212 148");
        canvas.Stroke(play, 7, Palette.Chalk.Fade(.42f));
    }
}

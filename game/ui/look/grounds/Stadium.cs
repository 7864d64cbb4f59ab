using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>
/// The stadium at night, seen along the field: sky, three tiers of spectators, boards, turf, uprights and two floodlight masts.
/// Everything is positioned relative to the horizon, where the turf begins.
/// </summary>
public sealed record Stadium(float Horizon) : Picture
{
    public static readonly Ramp NightSky = new(Palette.Rgb(0x05202A), Palette.Rgb(0x073542), .4f, Palette.Rgb(0x0F5C6F));
    /// <summary>Fades to dark at the bottom, as a background for buttons.</summary>
    public static readonly Ramp DarkTurf = new(Palette.Rgb(0x38985A), Palette.Rgb(0x1B5236), .3f, Palette.Rgb(0x04161A));

    /// <summary>Lit throughout, for scenes with a figure on the turf.</summary>
    public static readonly Ramp LitTurf = new(Palette.Rgb(0x3FAA58), Palette.Rgb(0x348F52), .42f, Palette.Rgb(0x174D36));

    public Ramp Sky { get; init; } = NightSky;
    public Ramp Turf { get; init; } = DarkTurf;

    /// <summary>The base colour of the seats and boards. Seasons override it.</summary>
    public SKColor Seats { get; init; } = Palette.Rgb(0x0A3442);

    /// <summary>The distance of the floodlights from the side edges (X) and the top (Y).</summary>
    public SKPoint Lamps { get; init; } = new(81, 455);

    /// <summary>The horizontal position of the uprights, as a fraction of the width.</summary>
    public float Middle { get; init; } = .5f;

    /// <summary>How high the stands reach above the turf at the side edges.</summary>
    public float Stands { get; init; } = 140 + Horizon * .366f;

    /// <summary>How far the stands dip in the middle; 0 is level.</summary>
    public float Sag { get; init; } = 1;

    /// <summary>The number of spectators per 100 x 100 units.</summary>
    public float Crowded { get; init; } = 27;

    public bool Uprights { get; init; } = true;

    /// <summary>Off where texts would cover the floodlights.</summary>
    public bool Floodlights { get; init; } = true;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.ClipRect(SKRect.Create(size));
        using (var sky = Recipes.Shape(new(0, 0, size.Width, Horizon), 0))
            canvas.Fill(sky, Sky);
        // A small horizon value means a small picture. Objects shrink with it, but less than proportionally.
        var scale = MathF.Sqrt(Horizon / 1080);
        DrawTiers(canvas, size.Width, Stands / 535, scale);
        DrawTurf(canvas, size);
        if (Floodlights)
            DrawBeams(canvas, size, scale);
        if (Uprights)
            DrawUprights(canvas, size.Width * Middle, scale);
        if (Floodlights)
        {
            DrawMast(canvas, Lamps.X, scale);
            DrawMast(canvas, size.Width - Lamps.X, scale);
        }

        canvas.Restore();
    }

    void DrawTiers(SKCanvas canvas, float width, float rise, float scale)
    {
        var boards = Horizon - Math.Min(52 * scale, Stands * .13f);
        var middle = width * Middle;
        ReadOnlySpan<(float Edge, float Sag)> tiers = [(535, 180), (410, 144), (291, 117)];
        for (var i = 0; i < tiers.Length; i++)
        {
            var top = Horizon - tiers[i].Edge * rise;
            var sag = tiers[i].Sag * rise * Sag;
            using var curve = new SKPathBuilder();
            curve.MoveTo(0, top);
            curve.QuadTo(middle, top + sag * 2, width, top);
            using var edge = curve.Snapshot();
            curve.LineTo(width, boards);
            curve.LineTo(0, boards);
            using var tier = curve.Detach();
            canvas.Fill(tier, new Ramp(Palette.Mix(Seats, SKColors.Black, i == 1 ? .1f : .3f), Seats), new(0, top, width, boards));
            canvas.Save();
            canvas.ClipPath(tier, antialias: true);
            var below = i + 1 < tiers.Length ? Horizon - (tiers[i + 1].Edge - tiers[i + 1].Sag * Sag) * rise : boards;
            Crowd.Draw(canvas, new(0, top, width, below), 11 + i, Crowded, 2, 4.6f);
            canvas.Restore();
            canvas.Stroke(edge, 3 * scale, Palette.Rgb(0xA5D8DE).Fade(.4f));
        }
        DrawBoards(canvas, width, boards);
    }

    void DrawBoards(SKCanvas canvas, float width, float top)
    {
        var scale = (Horizon - top) / 52;
        using var boards = Recipes.Shape(new(0, top, width, Horizon), 0);
        canvas.Fill(boards, Palette.Mix(Seats, SKColors.White, .04f));
        canvas.EdgeLine(boards, 4 * scale, Palette.Chalk.Fade(.75f));
        using var mark = Recipes.Paint(Palette.Chalk.Fade(.35f));
        for (var x = 0f; x < width; x += 54)
            canvas.DrawRect(x, top + 10 * scale, 4 * scale, 34 * scale, mark);
    }

    /// <summary>Lines are spaced in perspective: their distance from the horizon is proportional to 1, 1/2, 1/3 and so on.</summary>
    void DrawTurf(SKCanvas canvas, SKSize size)
    {
        var depth = size.Height - Horizon;
        if (depth <= 0)
            return;
        using var turf = Recipes.Shape(new(0, Horizon, size.Width, size.Height), 0);
        canvas.Fill(turf, Turf);
        canvas.Save();
        canvas.Translate(size.Width * Middle, Horizon);
        using var band = Recipes.Paint(SKColors.White.Fade(.05f));
        for (var line = 1; line <= 40; line++)
        {
            var y = depth * 2.98f / line;
            if (line % 2 == 0)
                canvas.DrawRect(-size.Width, y, size.Width * 2, depth * 2.98f / (line - 1) - y, band);
            using var chalk = Recipes.Paint(Palette.Chalk.Fade(.4f * Math.Min(1, 12f / line)));
            canvas.DrawRect(-size.Width, y, size.Width * 2, Math.Max(1, 3.4f * Math.Min(1, y / depth + .3f)), chalk);
            if (line > 24)
                continue;
            foreach (var mark in (ReadOnlySpan<float>)[y, depth * 2.98f / (line + .5f)])
            {
                var (near, length) = (mark / depth * 210, mark / depth * 37);
                canvas.DrawRect(near, mark - 2, length, 3, chalk);
                canvas.DrawRect(-near - length, mark - 2, length, 3, chalk);
            }
        }
        foreach (var edge in (ReadOnlySpan<float>)[-1184, 1184])
        {
            using var side = Recipes.Polygon(default, new(edge - 5, depth), new(edge + 5, depth));
            canvas.Fill(side, Palette.Chalk.Fade(.45f));
        }
        canvas.Restore();
    }

    void DrawBeams(SKCanvas canvas, SKSize size, float scale)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 22 * scale);
        using var light = SKShader.CreateLinearGradient(new(0, Lamps.Y - 250 * scale), new(0, Horizon + (size.Height - Horizon) * .4f),
            [SKColors.White.Fade(0), Palette.Chalk.Fade(.24f), Palette.Chalk.Fade(.17f), Palette.Chalk.Fade(0)], [0, .25f, .6f, 1], SKShaderTileMode.Clamp);
        using var paint = Recipes.Paint(SKColors.White);
        paint.MaskFilter = blur;
        paint.Shader = light;
        for (var side = 0; side < 2; side++)
        {
            using var beam = Recipes.Polygon(
                new(-200, Lamps.Y - 250 * scale), new(Lamps.X + 60 * scale, Lamps.Y - 250 * scale), new(Lamps.X + 340 * scale, size.Height), new(-200, size.Height));
            canvas.DrawPath(beam, paint);
            canvas.Scale(-1, 1, size.Width / 2, 0);
        }
    }

    void DrawUprights(SKCanvas canvas, float x, float scale)
    {
        var (bar, half) = (Horizon - 90 * scale, 136 * scale);
        foreach (var (width, colour) in (ReadOnlySpan<(float, SKColor)>)[(12, Palette.Rgb(0xD9B341)), (5, Palette.Rgb(0xFFE58A))])
        {
            using var pen = Recipes.Pen(colour, width * scale);
            using var post = Recipes.Pen(colour, width * 1.5f * scale);
            canvas.DrawLine(x, bar, x, Horizon + 16 * scale, post);
            canvas.DrawLine(x - half, bar, x + half, bar, pen);
            canvas.DrawLine(x - half, bar, x - half, bar - 272 * scale, pen);
            canvas.DrawLine(x + half, bar, x + half, bar - 272 * scale, pen);
        }
    }

    void DrawMast(SKCanvas canvas, float x, float scale)
    {
        canvas.Save();
        canvas.Translate(x, Lamps.Y);
        // The floodlights are distant anyway, so they keep a minimum size in small pictures.
        scale = Math.Max(.82f, scale);
        canvas.Scale(scale);
        var foot = (Horizon - 112 * scale - Lamps.Y) / scale;
        using var mast = Recipes.Polygon(new(-6, 40), new(6, 40), new(11, foot), new(-11, foot));
        canvas.Fill(mast, Palette.Rgb(0x05242F));
        using var plate = Recipes.Shape(new(-77, -44, 77, 44), 8);
        canvas.Fill(plate, Palette.Rgb(0x0F4656).Fade(.8f));
        using var lamp = Recipes.Paint(Palette.Rgb(0xF3F5F0));
        for (var i = 0; i < 15; i++)
            canvas.DrawRoundRect(-70 + i % 5 * 28.6f, -38 + i / 5 * 26.6f, 24, 21, 6, 6, lamp);
        canvas.Light(default, 170, Palette.Chalk.Fade(.62f), Palette.Chalk.Fade(.25f), Palette.Chalk.Fade(0));
        canvas.Restore();
    }
}

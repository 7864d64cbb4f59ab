using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>
/// Shows progress as a drive down a field: green turf up to the current position, dark beyond it. It runs upwards, or to the right if
/// <see cref="Lying"/>. A step is the distance between milestones: rewards, divisions or sections of a form.
/// </summary>
public sealed record YardTrack(float Reached, float Step) : Picture
{
    /// <summary>The vertical track next to the season's rewards.</summary>
    public static YardTrack Season(float reached) => new(reached, 216)
    {
        Night = (Palette.Rgb(0x2A2444), Palette.Rgb(0x30294D)), Border = new(6, Palette.Chalk), Open = true
    };

    /// <summary>The vertical track next to the divisions.</summary>
    public static YardTrack Divisions(float reached) => new(reached, 124)
    {
        Parts = 5, Corners = 26, Border = new(6, Palette.Chalk), Lip = new(8, Palette.Night)
    };

    /// <summary>The steps of a form.</summary>
    public static YardTrack Drive(float reached) => new(reached, 952 / 3f)
    {
        Lying = true, Parts = 5, Bands = 10, Corners = 22, Border = new(4, Palette.Chalk), Lip = new(9, Palette.Night)
    };

    /// <summary>The stadiums of a training camp, in place of the share bar.</summary>
    public static YardTrack Stadiums(float reached) => new(reached, 200) { Lying = true, Bands = 4, Corners = 31, Front = new(8, Palette.Chalk) };

    public bool Lying { get; init; }

    /// <summary>The number of ticks per step.</summary>
    public int Parts { get; init; } = 10;

    /// <summary>The number of alternating light and dark turf bands per step.</summary>
    public int Bands { get; init; } = 2;

    public (SKColor Dark, SKColor Light) Turf { get; init; } = (Palette.Rgb(0x2F9A4E), Palette.Rgb(0x43B25C));
    public (SKColor Dark, SKColor Light) Night { get; init; } = (Palette.Rgb(0x0A2B36), Palette.Rgb(0x0D3441));
    public Corners Corners { get; init; }
    public Line Border { get; init; }
    public Line Lip { get; init; }

    /// <summary>The line drawn across the track at the current position.</summary>
    public Line Front { get; init; }

    /// <summary>Draws the border on the two long sides only, for a track that continues beyond the page.</summary>
    public bool Open { get; init; }

    public override bool Keep => false;
    public override Margins Bleed => new(0, 0, 0, Lip.Width);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shape = Recipes.Shape(SKRect.Create(size), Corners);
        canvas.Lip(shape, Lip.Width, Lip.Colour);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.Save();
        // The field is always drawn upwards, so rotate the canvas for a horizontal track.
        if (Lying)
            canvas.Concat(new SKMatrix(0, -1, size.Width, 1, 0, 0, 0, 0, 1));
        DrawField(canvas, Lying ? new(size.Height, size.Width) : size);
        canvas.Restore();
        canvas.Restore();
        if (Open)
            DrawSides(canvas, size);
        else if (Border.Width > 0)
            canvas.Border(shape, Border.Width, Border.Colour);
    }

    void DrawField(SKCanvas canvas, SKSize size)
    {
        var front = size.Height * (1 - Math.Clamp(Reached, 0, 1));
        var steps = (int)MathF.Ceiling(size.Height / Step);
        DrawBands(canvas, size, steps, Night);
        canvas.Save();
        canvas.ClipRect(new(0, front, size.Width, size.Height));
        DrawBands(canvas, size, steps, Turf);
        canvas.Restore();
        using var chalk = Recipes.Paint(Palette.Chalk.Fade(.5f));
        for (var i = 1; i < steps * Parts; i++)
        {
            var y = size.Height - i * Step / Parts;
            if (i % Parts == 0)
            {
                canvas.DrawRect(0, y - 2, size.Width, 4, chalk);
                continue;
            }
            var length = Math.Min(28, size.Width * .27f);
            canvas.DrawRect(0, y - 2, length, 4, chalk);
            canvas.DrawRect(size.Width - length, y - 2, length, 4, chalk);
        }
        using var line = Recipes.Paint(Front.Colour);
        canvas.DrawRect(0, front - Front.Width / 2, size.Width, Front.Width, line);
    }

    void DrawBands(SKCanvas canvas, SKSize size, int steps, (SKColor Dark, SKColor Light) turf)
    {
        canvas.DrawColor(turf.Dark);
        using var light = Recipes.Paint(turf.Light);
        var band = Step / Bands;
        for (var i = 0; i < steps * Bands; i += 2)
            canvas.DrawRect(0, size.Height - (i + 1) * band, size.Width, band, light);
    }

    void DrawSides(SKCanvas canvas, SKSize size)
    {
        using var chalk = Recipes.Paint(Border.Colour);
        canvas.DrawRect(0, 0, Border.Width, size.Height, chalk);
        canvas.DrawRect(size.Width - Border.Width, 0, Border.Width, size.Height, chalk);
    }
}

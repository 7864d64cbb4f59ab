/*
 * Draws a club's crest from the art of its pattern, coloured with the club's two colours. Draw
 * fits the canvas to the art's grid, so later lengths are in grid units. The letter goes on after
 * the colours and before the gloss, which therefore shines over it.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The patterns a club can choose for its crest.</summary>
public enum CrestPattern
{
    Sash,
    Chevron,
    Stripes,
    Quarters
}

/// <summary>A club's crest: a pattern, two colours and a letter. The aspect ratio is 48:56.</summary>
public sealed record Crest(CrestPattern Pattern, SKColor First, SKColor Second, string Letter) : Picture
{
    static readonly SKColor dark = Palette.Rgb(0x04151B);
    static readonly Ramp rim = new(SKColors.White, Palette.Rgb(0xC6D6D8));

    public override Margins Bleed => new(12, 4, 12, 22);
    public override SKSize OwnSize => new(132, 154);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        // The enum name is part of the art's name: Sash loads "crest-sash". Renaming a pattern
        // changes which art is requested.
        var art = Icons.Art($"crest-{Pattern.ToString().ToLowerInvariant()}");
        canvas.Save();
        art.Fit(canvas, SKRect.Create(size));
        var outline = art["rim"];
        using var solid = new SKPath(outline) { FillType = SKPathFillType.Winding };
        // Grid units per unit of picture width. Multiplying by it keeps the shadow the same size
        // however large the crest is.
        var unit = art.Box.Width / size.Width;
        canvas.Drop(solid, new(7 * unit, 5 * unit, .4f));
        canvas.Translate(0, .5f);
        canvas.Swell(solid, 3, dark);
        canvas.Translate(0, -.5f);
        canvas.Fill(solid, rim);
        canvas.Fill(art["primary"], First);
        canvas.Fill(art["secondary"], Second);
        DrawLetter(canvas);
        canvas.Fill(art["gloss"], SKColors.White.Fade(.2f));
        canvas.Restore();
    }

    void DrawLetter(SKCanvas canvas)
    {
        using var letter = Lettering.Line(Letter, 34, false, out var width);
        canvas.Save();
        // Centres the letter on x = 24, half of the 48-unit grid, using its measured width.
        canvas.Translate(24 - width / 2, 39.2f);
        canvas.Swell(letter, 5.4f, dark);
        canvas.Fill(letter, SKColors.White);
        canvas.Restore();
    }
}

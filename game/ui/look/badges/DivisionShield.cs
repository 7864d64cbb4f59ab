/*
 * Draws a division number in Roman numerals on a shield whose colours show its rank. It reuses the
 * rim, primary and gloss shapes of the sash crest, but leaves out the secondary shape, so the face
 * has a single enamel.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A division's shield in gold, silver, bronze or slate. The aspect ratio is 48:56.</summary>
public sealed record DivisionShield(int Division) : Picture
{
    /// <summary>
    /// Cases are tested in order: 1 and below is gold, 2 to 4 silver, 5 to 7 bronze, and 8 and
    /// above slate.
    /// </summary>
    public PinScheme Scheme => Division switch { <= 1 => PinScheme.Gold, <= 4 => PinScheme.Silver, <= 7 => PinScheme.Bronze, _ => PinScheme.Slate };

    public override Margins Bleed => new(2, 2, 2, 10);
    public override SKSize OwnSize => new(82, 96);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var art = Icons.Art("crest-sash");
        var numeral = Roman.Of(Division);
        using var outer = new SKPath(art["rim"]) { FillType = SKPathFillType.Winding };
        canvas.Save();
        art.Fit(canvas, SKRect.Create(size));
        // Drawn lower than the shield, this outline shows as a thicker edge at the bottom.
        canvas.Translate(0, 2.2f);
        canvas.Swell(outer, 1.6f, Scheme.Outline);
        canvas.Translate(0, -2.2f);
        DrawShape(canvas, outer, Palette.Rim);
        DrawShape(canvas, art["primary"], Scheme.Enamel);
        canvas.Fill(art["gloss"], SKColors.White.Fade(.3f));
        // Longer numerals get smaller letters to fit the shield: II uses 26, III 22 and VIII 19.
        using var letters = Lettering.Centred(numeral, numeral.Length switch { < 3 => 26, 3 => 22, _ => 19 }, new(24, 27));
        canvas.Swell(letters, 5, Scheme.Outline);
        canvas.Fill(letters, SKColors.White);
        canvas.Restore();
    }

    void DrawShape(SKCanvas canvas, SKPath shape, Ramp face)
    {
        canvas.Swell(shape, 1.6f, Scheme.Outline);
        canvas.Fill(shape, face);
    }
}

/*
 * Draws a plain disc through EnamelPin and then puts the division's numeral on top. The scheme
 * comes from the caller and is not derived from the division.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A division as a round pin. Bars above and below its numeral keep II from looking like a pause sign.</summary>
public sealed record Medal(int Division, PinScheme Scheme) : Picture
{
    public override Margins Bleed => EnamelPin.ShadowBleed;
    public override SKSize OwnSize => new(196, 196);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var disc = Recipes.Disc(new(12, 12), 11);
        EnamelPin.Draw(canvas, size, disc, Scheme);
        canvas.Save();
        // EnamelPin restores the canvas, so its grid is set up again here: 24 units plus a margin
        // of 3 on each side. Both must change together.
        canvas.Scale(size.Width / 30, size.Height / 30);
        canvas.Translate(3, 3);
        using var numeral = Numeral();
        canvas.Swell(numeral, 2, Scheme.Outline);
        canvas.Fill(numeral, SKColors.White);
        canvas.Restore();
    }

    SKPath Numeral()
    {
        using var letters = Lettering.Centred(Roman.Of(Division), 15, new(12, 12));
        var at = letters.TightBounds;
        using var whole = new SKPathBuilder();
        whole.AddPath(letters, SKPathAddMode.Append);
        // Each bar overlaps the letters by .9, so bars and letters join into one shape.
        whole.AddRect(new(at.Left - .9f, at.Top - .5f, at.Right + .9f, at.Top + .9f));
        whole.AddRect(new(at.Left - .9f, at.Bottom - .9f, at.Right + .9f, at.Bottom + .5f));
        return whole.Detach();
    }
}

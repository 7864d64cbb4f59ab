/*
 * Strokes the sash crest's rim as dashes over a faint fill, without any pattern or letter.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A dashed crest outline: the placeholder for a club that has not been created yet.</summary>
public sealed record EmptyCrest : Picture
{
    public override Margins Bleed => new(3);
    public override SKSize OwnSize => new(132, 154);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var art = Icons.Art("crest-sash");
        // Converts picture lengths to grid units, cancelling the scale that Fit applies later.
        // Dashes stay 12 long with gaps of 9 at any crest size.
        var unit = art.Box.Width / size.Width;
        using var outline = new SKPath(art["rim"]) { FillType = SKPathFillType.Winding };
        using var dashes = SKPathEffect.CreateDash([12 * unit, 9 * unit], 0);
        using var pen = Recipes.Pen(Palette.Chalk, 4.5f * unit);
        pen.PathEffect = dashes;
        canvas.Save();
        art.Fit(canvas, SKRect.Create(size));
        canvas.Fill(outline, Palette.Chalk.Fade(.08f));
        canvas.DrawPath(outline, pen);
        canvas.Restore();
    }
}

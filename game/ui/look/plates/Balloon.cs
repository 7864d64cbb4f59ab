/*
 * Merges a rounded plate and a triangular tail into one path, so that shadow, lip, fill and edge
 * line follow both without a seam.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A chalk speech balloon. The tail extends outside the rectangle.</summary>
public sealed record Balloon(float TailAt, bool Below = true) : Picture
{
    const float tailWidth = 60, tailLength = 36, lip = 9;

    /// <summary>
    /// The tail's side gets tailLength more: 66 + 36 = 102 below, or 22 + 36 = 58 above. Change
    /// them together.
    /// </summary>
    public override Margins Bleed => new(42, Below ? 22 : 58, 42, Below ? 102 : 66);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shape = Outline(size);
        canvas.Drop(shape, new(20, 14, .42f));
        canvas.Lip(shape, lip, Palette.ChalkLip);
        canvas.Fill(shape, Palette.ChalkPlate, SKRect.Create(size));
        canvas.EdgeLine(shape, 3, SKColors.White.Fade(.9f));
    }

    SKPath Outline(SKSize size)
    {
        // The tail's base starts 1 unit inside the plate, so the shapes overlap before the union.
        var (edge, tip) = Below ? (size.Height - 1, size.Height + tailLength) : (1, -tailLength);
        using var plate = Recipes.Shape(SKRect.Create(size), 36);
        using var tail = Recipes.Polygon(new(TailAt - tailWidth / 2, edge), new(TailAt + tailWidth / 2, edge), new(TailAt, tip));
        return plate.Op(tail, SKPathOp.Union);
    }
}

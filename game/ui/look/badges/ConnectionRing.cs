/*
 * Draws one frame of a spinner: ten long marks alternating with ten short ones, 18 degrees apart.
 * The record holds no time, so movement comes from drawing it with successive values of Lit.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The spinner around the ball while connecting. <paramref name="Lit"/> is the highlighted mark.</summary>
public sealed record ConnectionRing(int Lit) : Picture
{
    const int marks = 10, tail = 6;

    public override bool Keep => false;
    public override SKSize OwnSize => new(260, 260);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.Scale(size.Width / 260);
        for (var i = 0; i < marks; i++)
        {
            Mark(canvas, 30, 12, ColourOf(i));
            canvas.RotateDegrees(180f / marks);
            Mark(canvas, 16, 7, Palette.Chalk.Fade(.22f));
            canvas.RotateDegrees(180f / marks);
        }
        canvas.Restore();
    }

    SKColor ColourOf(int mark)
    {
        // The second remainder keeps the result in 0 to 9 when Lit is smaller than mark. Lit 1 and
        // mark 8 give -7, then 3, so that mark has opacity .95 - .36 = .59.
        var passed = ((Lit - mark) % marks + marks) % marks;
        return passed < tail ? Palette.Yellow.Light.Fade(.95f - passed * .12f) : Palette.Chalk.Fade(.22f);
    }

    static void Mark(SKCanvas canvas, float length, float width, SKColor colour)
    {
        using var paint = Recipes.Paint(colour);
        // Starts 125 from the centre and extends inwards, so long and short marks share an outer
        // edge.
        canvas.DrawRoundRect(-width / 2, -125, width, length, width / 2, width / 2, paint);
    }
}

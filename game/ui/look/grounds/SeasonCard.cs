/*
 * Builds the card from the back: the slab in the season's night colour, a Stadium clipped to the
 * slab's rounded corners, a shade that is solid at the left and clear at the right, and the slab's
 * top line.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The season's stadium as a card background, darkened on the left behind the text.</summary>
public sealed record SeasonCard(SeasonLook Season) : Picture
{
    public override Margins Bleed => Plate.Slab.Bleed;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        (Plate.Slab with { Face = Season.Night }).Draw(canvas, size);
        using var card = Recipes.Shape(SKRect.Create(size), Plate.Slab.Corners);
        canvas.Save();
        canvas.ClipPath(card, antialias: true);
        new Stadium(size.Height * .84f)
        {
            // Lamps at X = -300 put both masts outside the side edges, where they are clipped
            // away.
            Sky = Season.Sky, Seats = Season.Seats, Middle = .62f, Stands = 138, Sag = .4f, Crowded = 38, Lamps = new(-300, 0), Turf = new(Palette.Rgb(0x5C9A3C), Palette.Rgb(0x8FA37C))
        }.Draw(canvas, size);
        var dark = Season.Night;
        using var shade = SKShader.CreateLinearGradient(
            default, new(size.Width, 0), [dark, dark.Fade(.97f), dark.Fade(.35f), dark.Fade(0)], [0, .2f, .65f, 1], SKShaderTileMode.Clamp);
        canvas.Fill(card, shade);
        canvas.Restore();
        // Comes last, or the shade would cover its left part.
        canvas.EdgeLine(card, Plate.Slab.TopLine.Width, Plate.Slab.TopLine.Colour);
    }
}

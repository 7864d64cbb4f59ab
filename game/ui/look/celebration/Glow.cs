/*
 * Fills a centred disc, half the width in radius, with a gradient that drops to under half
 * strength at 45% of the radius and to nothing at the rim, so no edge shows.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The radial glow drawn behind <see cref="Rays"/>.</summary>
public sealed record Glow(SKColor Colour) : Picture
{
    public override SKSize OwnSize => new(1600, 1600);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var centre = new SKPoint(size.Width / 2, size.Height / 2);
        using var light = SKShader.CreateRadialGradient(
            centre, size.Width / 2, [Colour.Fade(.95f), Colour.Fade(.43f), Colour.Fade(0)], [0, .45f, 1], SKShaderTileMode.Clamp);
        using var disc = Recipes.Disc(centre, size.Width / 2);
        canvas.Fill(disc, light);
    }
}

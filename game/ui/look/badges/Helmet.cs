/*
 * Draws the same helmet art as Avatar, filled with two colours over the whole rectangle, but
 * without a disc, ring, shadow or mirroring.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A two-colour helmet, as shown in the header's counter.</summary>
public sealed record Helmet(SKColor First, SKColor Second) : Picture
{
    public static readonly Helmet Own = new(Palette.Rgb(0x2C8BFF), Palette.Chalk);

    public override SKSize OwnSize => new(48, 48);

    public override void Draw(SKCanvas canvas, SKSize size) =>
        Icons.Art("art-helmet").Draw(canvas, SKRect.Create(size), ("primary", First), ("secondary", Second));
}

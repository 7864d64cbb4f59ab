using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A round badge for the corner of an element, showing a count of new items or just that there are some.</summary>
public sealed record Badge(Ramp Face) : Picture
{
    public static readonly Badge News = new(Palette.Rgb(0xCF2E27));

    /// <summary>For done, collected or selected items. The check mark is a separate icon on top.</summary>
    public static readonly Badge Done = new(Palette.Green.Neutral);

    public Line Ring { get; init; } = new(4, Palette.Chalk);

    public override Margins Bleed => new(10, 6, 10, 16);
    public override SKSize OwnSize => new(48, 48);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var disc = Recipes.Disc(new(size.Width / 2, size.Height / 2), size.Width / 2);
        canvas.Drop(disc, new(4, 3, .4f));
        canvas.Fill(disc, Face);
        if (Ring.Width > 0)
            canvas.Border(disc, Ring.Width, Ring.Colour);
    }
}

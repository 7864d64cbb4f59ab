using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Something that is on or off. Its word is a label on the free side.</summary>
public sealed record Switch(bool On) : Picture
{
    public override Margins Bleed => new(12, 8, 12, 18);
    public override SKSize OwnSize => new(150, 70);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var track = Recipes.Shape(SKRect.Create(size), size.Height / 2);
        canvas.Fill(track, On ? new Ramp(Palette.Green.Neutral, Palette.Rgb(0x82D539)) : Palette.Well);
        canvas.InnerShadow(track, new(8, 5, (On ? Palette.Green.Darker : Palette.Shadow).Fade(.7f)));
        var radius = size.Height / 2 - 2;
        using var knob = Recipes.Disc(new(On ? size.Width - radius - 5 : radius + 5, size.Height / 2), radius);
        canvas.Drop(knob, new(5, 4, .4f));
        canvas.Fill(knob, On ? ButtonStyle.Of(ButtonKind.Chalk).Face : new Ramp(Palette.Grey.Lighter, Palette.Grey.Light));
        canvas.EdgeLine(knob, 3, SKColors.White);
    }
}

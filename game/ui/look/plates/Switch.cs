using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>An on/off switch. Its text is a separate label on the side opposite the knob.</summary>
public sealed record Switch(bool On) : Picture
{
    static readonly Ramp lit = new(Palette.Green.Neutral, Palette.Rgb(0x82D539));
    static readonly Ramp knobOff = new(Palette.Grey.Lighter, Palette.Grey.Light);

    /// <summary>The knob's position: 0 is off and 1 is on.</summary>
    public float Slid { get; init; } = On ? 1 : 0;

    /// <summary>Not cached while animating, because every frame differs.</summary>
    public override bool Keep => Slid is 0 or 1;

    public override Margins Bleed => new(12, 8, 12, 18);
    public override SKSize OwnSize => new(150, 70);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var track = Recipes.Shape(SKRect.Create(size), size.Height / 2);
        canvas.Fill(track, Mix(Palette.Well, lit));
        canvas.InnerShadow(track, new(8, 5, Palette.Mix(Palette.Shadow, Palette.Green.Darker, Slid).Fade(.7f)));
        var radius = size.Height / 2 - 2;
        var left = radius + 5;
        using var knob = Recipes.Disc(new(left + (size.Width - 2 * left) * Slid, size.Height / 2), radius);
        canvas.Drop(knob, new(5, 4, .4f));
        canvas.Fill(knob, Mix(knobOff, ButtonStyle.Of(ButtonKind.Chalk).Face));
        canvas.EdgeLine(knob, 3, SKColors.White);
    }

    Ramp Mix(Ramp off, Ramp on) => new(Palette.Mix(off.Top, on.Top, Slid), Palette.Mix(off.Bottom, on.Bottom, Slid));
}

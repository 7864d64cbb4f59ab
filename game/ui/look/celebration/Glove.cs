using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The pointing glove that shows what to tap. It leans left unless mirrored.</summary>
public sealed record Glove(bool Mirrored = false) : Picture
{
    static readonly SKColor outline = Palette.Rgb(0x0A2F6B);
    static readonly Ramp leather = new(Palette.Rgb(0x9AD3FF), Palette.Rgb(0x3F9BFA), .42f, Palette.Rgb(0x1560C8));

    /// <summary>The fingertip's position as a fraction of the rectangle. When mirrored, it is measured from the right edge.</summary>
    public static readonly SKPoint Tip = new(.26f, .1f);

    public override Margins Bleed => new(20);
    public override SKSize OwnSize => new(216, 250);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var art = Icons.Art("art-glove");
        canvas.Save();
        if (Mirrored)
            canvas.Scale(-1, 1, size.Width / 2, 0);
        canvas.RotateDegrees(-14, size.Width / 2, size.Height / 2);
        art.Fit(canvas, SKRect.Create(size));
        var all = art["all"];
        canvas.Translate(0, 2.2f);
        canvas.Swell(all, 9, outline);
        canvas.Translate(0, -2.2f);
        canvas.Swell(all, 8.4f, Palette.Rim);
        canvas.Swell(all, 3.6f, outline);
        canvas.Fill(art["hand"], leather);
        canvas.Fill(art["gloss"], SKColors.White.Fade(.26f));
        canvas.Fill(art["shade"], Palette.Rgb(0x06245A).Fade(.38f));
        canvas.Fill(art["seams"], outline);
        canvas.Fill(art["pads"], Palette.Chalk);
        canvas.Fill(art["cuff"], new Ramp(Palette.Rgb(0xFFFDF6), Palette.Rgb(0xE3D6B8)));
        canvas.Stroke(art["cuff"], 1.7f, outline);
        canvas.Restore();
    }
}

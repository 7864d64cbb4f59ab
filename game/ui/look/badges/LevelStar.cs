using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The star of a new level with its number.</summary>
public sealed record LevelStar(int Level) : Picture
{
    public override Margins Bleed => EnamelPin.ShadowBleed;
    public override SKSize OwnSize => new(500, 500);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var star = Outer(Icons.Path("experience"));
        EnamelPin.Draw(canvas, size, star, PinScheme.Experience);
        canvas.Save();
        canvas.Scale(size.Width / 500, size.Height / 500);
        using var number = Lettering.Centred(Level.ToString(), 216, new(250, 270));
        canvas.Swell(number, 26, PinScheme.Experience.Outline);
        canvas.Fill(number, SKColors.White);
        canvas.Restore();
    }

    /// <summary>Keeps only the icon's outer contour, because the number replaces the arrow in its centre.</summary>
    static SKPath Outer(SKPath icon)
    {
        var outline = icon.ToSvgPathData();
        return SKPath.ParseSvgPathData(outline[..(outline.IndexOf('Z') + 1)]);
    }
}

using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>An icon as a badge of enamel: how all goods and rewards are shown.</summary>
public sealed record EnamelPin(string Icon, PinScheme Scheme) : Picture
{
    /// <summary>Smaller ones would only look dirty with a shadow.</summary>
    const float smallestWithShadow = 100;

    /// <summary>The shadow of larger ones grows no further, so that <see cref="Bleed"/> holds for all.</summary>
    const float largestShadow = 240;

    static readonly Ramp rim = new(Palette.Rgb(0xFFF6DF), Palette.Rgb(0xD8B98A));

    public EnamelPin(string icon) : this(icon, PinScheme.Of(icon))
    {
    }

    /// <summary>On the icon's grid. Large pins of icons with fine gaps need more.</summary>
    public float LineWidth { get; init; } = 2.1f;

    /// <summary>Only the outermost contour, when something else is to stand on the face.</summary>
    public bool Blank { get; init; }

    public override Margins Bleed => new(12, 0, 12, 30);
    public override SKSize OwnSize => new(88, 88);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var outer = Blank ? Outermost(Icons.Path(Icon)) : null;
        Draw(canvas, size, outer ?? Icons.Path(Icon));
    }

    void Draw(SKCanvas canvas, SKSize size, SKPath path)
    {
        using var filled = new SKPath(path) { FillType = SKPathFillType.Winding };
        canvas.Save();
        canvas.Scale(size.Width / 30, size.Height / 30);
        canvas.Translate(3, 3);
        if (size.Width >= smallestWithShadow)
            DrawShadow(canvas, filled, Math.Min(1, largestShadow / size.Width));
        canvas.Translate(0, 1.15f);
        canvas.Swell(filled, 5, Scheme.Outline);
        canvas.Translate(0, -1.15f);
        canvas.Swell(filled, 4.6f, rim);
        canvas.Swell(path, LineWidth, Scheme.Outline);
        canvas.Fill(path, Scheme.Enamel);
        canvas.Gloss(path, new(8, 2.5f), new(17, 9), -14, .32f);
        canvas.Restore();
    }

    static void DrawShadow(SKCanvas canvas, SKPath path, float share)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.1f * share);
        using var pen = Recipes.Pen(Palette.Shadow.Fade(.42f), 5);
        pen.Style = SKPaintStyle.StrokeAndFill;
        pen.MaskFilter = blur;
        canvas.Save();
        canvas.Translate(0, 2.1f * share);
        canvas.DrawPath(path, pen);
        canvas.Restore();
    }

    static SKPath Outermost(SKPath path)
    {
        var data = path.ToSvgPathData();
        var end = data.IndexOf('Z', StringComparison.OrdinalIgnoreCase);
        return SKPath.ParseSvgPathData(data[..(end + 1)]);
    }
}

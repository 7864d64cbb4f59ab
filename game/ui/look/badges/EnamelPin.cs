using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>An icon drawn as an enamel pin. All currencies and rewards are shown this way.</summary>
public sealed record EnamelPin(string Icon, PinScheme Scheme) : Picture
{
    /// <summary>A shadow makes smaller pins look smudged.</summary>
    const float smallestWithShadow = 100;

    /// <summary>The shadow stops growing at this pin size, so that <see cref="Bleed"/> is enough for every size.</summary>
    const float largestShadow = 240;

    internal static readonly Margins ShadowBleed = new(12, 0, 12, 30);

    public EnamelPin(string icon) : this(icon, PinScheme.Of(icon))
    {
    }

    /// <summary>In icon grid units. Increase it for large pins whose icons have narrow gaps.</summary>
    public float LineWidth { get; init; } = 2.1f;

    public override Margins Bleed => ShadowBleed;
    public override SKSize OwnSize => new(88, 88);

    public override void Draw(SKCanvas canvas, SKSize size) => Draw(canvas, size, Icons.Path(Icon), Scheme, LineWidth);

    /// <summary>Draws any path on the icon grid as a pin.</summary>
    internal static void Draw(SKCanvas canvas, SKSize size, SKPath path, PinScheme scheme, float lineWidth = 2.1f)
    {
        using var filled = new SKPath(path) { FillType = SKPathFillType.Winding };
        canvas.Save();
        canvas.Scale(size.Width / 30, size.Height / 30);
        canvas.Translate(3, 3);
        if (size.Width >= smallestWithShadow)
            DrawShadow(canvas, filled, Math.Min(1, largestShadow / size.Width));
        canvas.Translate(0, 1.15f);
        canvas.Swell(filled, 5, scheme.Outline);
        canvas.Translate(0, -1.15f);
        canvas.Swell(filled, 4.6f, Palette.Rim);
        canvas.Swell(path, lineWidth, scheme.Outline);
        canvas.Fill(path, scheme.Enamel);
        canvas.Gloss(path, new(8, 2.5f), new(17, 9), -14, .32f);
        canvas.Restore();
    }

    static void DrawShadow(SKCanvas canvas, SKPath path, float share)
    {
        using var blur = SKImageFilter.CreateBlur(1.1f * share, 1.1f * share);
        using var soft = new SKPaint { ImageFilter = blur, Color = SKColors.Black.Fade(.42f) };
        canvas.SaveLayer(new SKRect(-6, -6, 30, 34), soft);
        canvas.Translate(0, 2.1f * share);
        canvas.Swell(path, 5, Palette.Shadow);
        canvas.Restore();
    }
}
